/*
 * Plays the guide through its handlers, then checks the guide's table against the rules and the
 * source code. The play tests move a player with `go`, raise the level with `reach` and ask with
 * `logIn` where the guide would continue. Progress is saved in the player's data, so the order of
 * these calls decides which lessons are finished, due or refused. The table tests need no world;
 * they read rows and source files.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { GUIDED_HAIR, IDLE, lessonsOf, STEP_TYPE } from '#rules/guide';
import { EXPERIENCE } from '#rules/item';
import { lastExpOfLevel } from '#rules/level';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import { passStage } from './adventure';
import clothes from './clothes';
import { table } from './core/tables';
import { openedAreas } from './gardens/areas';
import { createGarden } from './gardens/furnish';
import { isReady } from './gardens/harvest';
import { home } from './gardens/homeData';
import { GUIDED_PLAYER } from './gardens/plans';
import guide from './guide';
import { isGuided } from './guide/pupil';
import { count, give } from './item';

const SUIT = 2100009;
const DRIFTWOOD = 710001;
/** Id of the first step in the lesson on awakening. */
const FIRST_AWAKENING = 177;
const REFUSED = '这段引导现在不能进行哦';
/** Number of characters in two lines of the guide's speech bubble. */
const LONGEST_TALK = 26;

/**
 * `kept` is the saved guide state and may be partial. The guide must be among the loaded features,
 * because its listener for level changes hands out the suit.
 */
function enter(kept: object = { isPupil: true }) {
  const world = worldOf([account, clothes, guide]);
  const player = world.playerOrNew(1, { guide: kept });
  const { get_new_player_guide, advance_new_player_guide, new_player_guide_special_opt } = guide.handlers!;
  const go = (guideMainStep: number, guideSubStep: number) =>
    refusal(() =>
      advance_new_player_guide!(
        world,
        player,
        new pb.cs_advance_new_player_guide({ guideMainStep, guideSubStep }),
      ),
    );
  return {
    world,
    player,
    go,
    logIn: () => get_new_player_guide!(world, player, new pb.cs_get_new_player_guide()),
    pick: () =>
      refusal(() =>
        new_player_guide_special_opt!(world, player, new pb.cs_new_player_guide_special_opt({ opt: 1 })),
      ),
    reach(level: number) {
      // One point above the last experience of the level below is the start of the wanted level.
      // Only the difference is given, so `level` must be higher than the present one.
      const exp = lastExpOfLevel([...table('characterLevel').values()], level - 1) + 1;
      give(world, player, [{ id: EXPERIENCE, cnt: exp - count(player, EXPERIENCE) }]);
    },
  };
}

test('a player from before the guide gets no lessons, and cannot start one', () => {
  const { logIn, go } = enter({ main: 0, step: 0 });
  expect([logIn()!.isPupil, go(1, 1)]).toEqual([false, REFUSED]);
});

test('a lesson can be taken once, from its level on, with its steps in any order', () => {
  const { player, go, reach } = enter();
  // Steps 5 and 1 belong to one lesson, so moving between them finishes nothing. Lesson 8 is
  // refused here only because of the level: the same call succeeds after `reach(5)`. Entering it
  // finishes lesson 2, and going to 99, the idle state, finishes lesson 8.
  expect([go(2, 5), go(2, 1), go(2, 15), go(8, 7)]).toEqual([0, 0, REFUSED, REFUSED]);
  reach(5);
  expect([go(8, 7), go(2, 1), go(99, 1), go(8, 7), isGuided(player)]).toEqual([
    0,
    REFUSED,
    0,
    REFUSED,
    false,
  ]);
});

test('a player who leaves at the last step of a lesson returns to the lesson of the new level', () => {
  const { go, logIn, reach } = enter();
  // Step 29 skips to the idle state, so the lesson cannot resume there. `logIn` first ends it, and
  // then finds the lesson of level 5 due.
  go(5, 29);
  reach(5);
  expect(logIn()).toMatchObject({ guideMainStep: 6, guideSubStep: 1 });
});

test('a player who leaves while two lessons are due gets both on return', () => {
  const { world, player, go, logIn, reach } = enter({ isPupil: true, main: IDLE.mainID });
  reach(9);
  passStage(world, player, 10108);
  // An idle player is offered the first due lesson, and the rest are listed. The offer is not
  // saved: only `go(14, 3)` makes 14 the current lesson, which is then left out of the list.
  expect(logIn()).toMatchObject({ guideMainStep: 14, guideSubStep: 1, nextLessons: [FIRST_AWAKENING] });
  go(14, 3);
  expect(logIn()).toMatchObject({ guideMainStep: 14, guideSubStep: 3, nextLessons: [FIRST_AWAKENING] });
  go(99, 1);
  go(19, 1);
  go(99, 1);
  expect(logIn()).toMatchObject({ guideMainStep: 99, guideSubStep: 1, nextLessons: [] });
});

test('a player who leaves after exchanging the hairstyle of guide 5 comes back to the lesson on expansion', () => {
  const { world, player, go, logIn } = enter();
  // Guide 5 holds more than one lesson: leaving step 24 finishes the first, while the one from
  // step 25 can still start. That needs the hairstyle, the two tasks done and no opened area, so
  // adding area 105 makes the player idle again.
  go(5, 24);
  go(99, 1);
  give(world, player, [{ id: GUIDED_HAIR[0], cnt: 1 }]);
  const next = () => logIn()!.guideMainStep;
  expect(next()).toBe(IDLE.mainID);
  update(player.data, { tasks: { done: { 5001: true, 5002: true } } });
  expect(logIn()).toMatchObject({ guideMainStep: 5, guideSubStep: 25 });
  openedAreas(player).push(105);
  expect(next()).toBe(IDLE.mainID);
});

test('the flowers of a new player are ripe after the first lesson', () => {
  const { world, player, go } = enter();
  createGarden(world, player, GUIDED_PLAYER);
  const ripe = () => home(player).items.filter((item) => item.flower && isReady(world, player, item)).length;
  // Entering the first lesson finishes nothing. Leaving it makes the list of finished lessons one
  // long, which is what ripens the flowers.
  go(5, 24);
  expect(ripe()).toBe(0);
  go(99, 1);
  expect(ripe()).toBe(4);
});

test('the suit of a lesson is given when the lesson starts, and also to players who do not get the lesson', () => {
  const led = enter();
  const hasSuit = () => count(led.player, SUIT);
  led.go(5, 24);
  led.go(99, 1);
  led.reach(7);
  // At level 7 the lesson is still ahead of this player, so the suit is held back until guide 11,
  // a later part of the lesson begun at 10.
  expect([hasSuit(), led.go(10, 1), hasSuit(), led.go(11, 1), hasSuit()]).toEqual([0, 0, 0, 0, 1]);

  // Leaves the lesson before guide 11. It then counts as finished, so the suit is no longer held
  // back.
  const skipping = enter();
  skipping.go(1, 1);
  skipping.go(99, 1);
  skipping.reach(7);
  skipping.go(10, 3);
  skipping.go(99, 1);
  // Never enters any lesson, so `main` stays 0 and reaching level 7 gives the suit at once.
  const unled = enter();
  unled.reach(7);
  expect([skipping, unled].map(({ player }) => count(player, SUIT))).toEqual([1, 1]);
});

test('the staged picking gives its reward once, and only in its lesson', () => {
  const { player, go, pick } = enter();
  // Repeated picks are accepted but return no items, so only the count of driftwood shows that the
  // reward came once.
  expect([pick(), go(3, 4), pick(), pick()]).toEqual(['这里没有可以采集的东西', 0, 0, 0]);
  expect(count(player, DRIFTWOOD)).toBe(1);
});

// ---- the table

const rows = [...table('newPlayerGuide').values()];

test('every lesson ends, and resumes at one of its own steps', () => {
  const astray = lessonsOf(rows).flatMap((lesson) =>
    lesson.filter((step, index) => {
      const { v1, v2 } = step.skip;
      const isKnown =
        [0, IDLE.mainID].includes(v1) || lesson.some((to) => to.mainID === v1 && to.stepID === v2);
      const next = lesson[index + 1];
      const goesOn = next?.mainID === step.mainID ? next.stepID === step.stepID + 1 : next?.stepID === 1;
      return !isKnown || !(goesOn || step.type === STEP_TYPE.LAST) || step.npcTalk.length > LONGEST_TALK;
    }),
  );
  expect(astray).toEqual([]);
});

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.ts$/.test(file))
  .map((file) => readFileSync(`src/${file}`, 'utf8'));
const takingPart = sources.filter((source) => source.includes('#core/guide/guide'));

test.each([
  // Values that the guide's own code handles. No screen needs to know them.
  ['moduleName', ['joyStick', 'mapExpand', 'alert']],
  ['showMaskBehavior', ['specialHandler', 'codeControl']],
  ['operationBehavior', []],
] as const)('each %s in the table is known to a screen that takes part in the guide', (column, own) => {
  const words = new Set(rows.map((step) => step[column]).filter(Boolean));
  const unknown = [...words].filter((word) => !takingPart.some((source) => source.includes(`'${word}'`)));
  // The comparison is exact in both directions: a new word that no screen quotes fails, and so
  // does a listed exception that a screen has come to quote or the table no longer uses.
  expect(unknown.sort()).toEqual([...own].sort());
});

// For a name such as "item12", the pattern accepts `item12` or `item$`, the start of a template,
// but not `item123`.
test('each target of the guide exists in a view or a screen', () => {
  // A name with a number at its end may be built in a loop, from a template string.
  const isNamed = (name: string) =>
    new RegExp(`\\b${name.replace(/\d+$/, (number) => `(${number}\\b|\\$)`)}`);
  const names = new Set<string>(rows.map(({ objectName }) => objectName).filter(Boolean));
  expect([...names].filter((name) => !sources.some((source) => isNamed(name).test(source)))).toEqual([]);
});
