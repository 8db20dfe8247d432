/*
 * Plays a family's quiz, fruit picking and raids through the handlers that serve clients, on a
 * clock that the tests advance by hand. `gather` sets the stage shortly before an opening. Moving
 * the clock then runs the timers that are due, and whatever the world pushes to players collects
 * in `told`, where `heard` finds the messages of one class for one player. Times only go forward
 * within a test, so its steps depend on their order.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { BaseBuild } from '#rules/family';
import { ACTIVITY, PICK, placeOverFruit } from '#rules/familyActivity';
import { nextOpening } from '../tests/inFamily';
import { worldOf } from '../tests/inServer';
import account from './account';
import clothes from './clothes';
import { row } from './core/tables';
import { type Player, World } from './core/World';
import family from './family';
import {
  addMember,
  experienceForLevel,
  type Family,
  families,
  familyOf,
  mapOfFamily,
  removeMember,
} from './family/register';
import { isSimulated } from './family/simulatedFamilies';
import activity from './familyActivity';
import folk from './familyFolk';
import garden from './familyPickItem';
import quiz from './familyQA';
import raid from './familyRaid';
import { count, give } from './item';
import { enterMap, homeKey } from './map';
import neighbours from './neighbours';

const CONTRIBUTION = 9900010;
const GIFT = 1938001;

let world: World;
let ann: Player;
let bea: Player;
let told: [uid: number, message: object][];

beforeEach(() => {
  told = [];
  world = worldOf([account, clothes, family, garden, quiz, raid], (uid, news) => told.push([uid, news]));
  [ann, bea] = [1, 2].map((uid) => world.playerOrNew(uid));
  world.isOnline = (uid) => uid <= 2;
});
afterEach(() => world.clock.stop());

const heard = <Message extends object>({ uid }: Player, type: new () => Message) =>
  told.flatMap(([to, news]) => (to === uid && news instanceof type ? [news] : []));
/**
 * Takes an absolute Unix time, while `advance` takes a difference.
 */
const moveTo = (second: number) => world.clock.advance(second - world.clock.now);
const records = () => activity.handlers!.get_family_activity_info!(world, ann, {})!.activities!;
/**
 * Despite its name, `isOver` holds one of the `PICK` codes, not a yes or no.
 */
const pick = (player: Player, posId: number) =>
  garden.handlers!.family_map_pick_item!(world, player, { posId })!.isOver;
const gain = () => garden.handlers!.get_family_pick_items_gain!(world, ann, {})!.items?.length ?? 0;
const enter = (player: Player) => quiz.handlers!.join_family_answer_activity!(world, player, {})!;
const choose = (player: Player, answer: number) =>
  quiz.handlers!.choose_family_answer!(world, player, { answer })!.fail;
/**
 * Reads the latest question that ann was sent, so it works only after a first question has reached
 * her. The answers are 1 and 2, which makes `3 - rightAnswer()` the wrong one.
 */
const rightAnswer = () =>
  row('familyAnswer', heard(ann, pb.sc_notify_family_answer_begin).at(-1)!.questionId)!.rightAnswer;

/** Puts both players on their family's map, `early` seconds before an activity opens. Returns the opening time. */
function gather(kind: number, early: number, home?: Family): number {
  const opening = nextOpening(world, kind);
  moveTo(opening - early);
  if (home) addMember(world, ann, home);
  else family.advanced!(world, ann);
  const own = familyOf(world, ann)!;
  addMember(world, bea, own);
  // At the start of a round, families whose online members are elsewhere may be skipped, so both
  // players must stand on the family's map.
  for (const player of [ann, bea]) enterMap(world, player, mapOfFamily(own), null);
  return opening;
}

test('an evening has two turns of three picking rounds, and the end of each announces the next', () => {
  const opening = gather(ACTIVITY.PICKING, 60);
  expect(records()).toMatchObject([{ eventId: 3, startTime: opening, endTime: opening + 180, count: 1 }]);
  expect([pick(ann, 1), gain()]).toEqual([PICK.OVER, 0]);
  moveTo(opening + 3600);
  expect(heard(ann, pb.sc_notify_family_map_pick_item_begin).map(({ canPick }) => canPick)).toEqual(
    Array(6).fill(12),
  );
  const next = heard(ann, pb.sc_notify_family_activity_finish).map((news) => news.activity!);
  // Each finish message carries the round that follows, so the first says 2. After the sixth round
  // none is left today, and `count` keeps its default of 0.
  expect(next.map(({ count }) => count)).toEqual([2, 3, 1, 2, 3, 0]);
  // Rounds of 3 minutes with pauses of 2 start 5 minutes apart, and the second turn starts 27
  // minutes after the first: 0, 5, 10, 27, 32, 37. The 0 is missing because no finish message
  // comes before it.
  expect(next.slice(0, 5).map(({ startTime }) => (startTime - opening) / 60)).toEqual([5, 10, 27, 32, 37]);
  expect(records()).toEqual([]);
});

test('each fruit goes to one player, there is a limit for each player, and the last fruit ends the round', () => {
  const opening = gather(ACTIVITY.PICKING, 60);
  give(world, ann, [{ id: 2400003, cnt: 7 }]);
  moveTo(opening + 1);
  expect([gain(), gain()]).toEqual([1, 0]);
  // After 9 and 10, ann is refused 11, yet 8 still goes to her below. The limit therefore does not
  // cover all positions.
  expect([9, 9, 10, 11].map((posId) => pick(ann, posId))).toEqual([
    PICK.DONE,
    PICK.TAKEN,
    PICK.DONE,
    PICK.ENOUGH,
  ]);
  // Only the two successful picks are sent to the others, not the refused ones.
  const picked = heard(bea, pb.sc_notify_family_map_items).flatMap(({ pickItems }) => pickItems);
  expect(picked).toHaveLength(2);
  // The client sends no position before the end of a walk, but the others see who picks the fruit.
  expect(heard(bea, pb.sc_notify_user_move_in_map).at(-1)!.pos).toEqual(placeOverFruit(picked[1].pos!));
  // The seven that ann held before the round are gone, and only the two just picked remain.
  expect(count(ann, 2400003)).toBe(2);
  for (const posId of [1, 2, 3, 4, 5, 6, 7, 11, 12]) pick(bea, posId);
  pick(ann, 8);
  expect(heard(ann, pb.sc_notify_family_activity_finish)).toMatchObject([
    { activity: { count: 2 }, items: [{ id: CONTRIBUTION, cnt: 50 }] },
  ]);
  expect(heard(bea, pb.sc_family_channel_sys_notify).at(-1)!.id).toBe(7);
  expect([pick(ann, 1), garden.handlers!.family_pick_items_info!(world, ann, {})!.flag]).toEqual([
    PICK.OVER,
    0,
  ]);
  // One second before the next round. The timer for the planned end at 180 seconds has run too,
  // but finds the session already over, so nothing is rewarded twice. The picked fruits themselves
  // are gone by now.
  moveTo(opening + 299);
  expect([count(ann, CONTRIBUTION), count(ann, 2400003), familyOf(world, ann)!.members[1].ctrbTotal]).toEqual(
    [50, 0, 50],
  );
});

test('changing families gives neither more fruits nor a second quiz', () => {
  const change = (from: Family, to: Family) => {
    removeMember(world, ann, from);
    addMember(world, ann, to);
    enterMap(world, ann, mapOfFamily(to), null);
  };
  const opening = gather(ACTIVITY.PICKING, 60);
  const chief = world.playerOrNew(3);
  family.advanced!(world, chief);
  const [first, other] = [ann, chief].map((player) => familyOf(world, player)!);
  moveTo(opening + 1);
  expect([9, 10].map((posId) => pick(ann, posId))).toEqual([PICK.DONE, PICK.DONE]);
  change(first, other);
  // The refusal of 9 shows that ann's two picks count against her in the new family as well.
  expect([9, 5].map((posId) => pick(ann, posId))).toEqual([PICK.ENOUGH, PICK.DONE]);

  const quizAt = nextOpening(world, ACTIVITY.QUIZ);
  moveTo(quizAt - 60);
  expect(enter(ann).uAnswer).toHaveLength(1);
  change(other, first);
  removeMember(world, bea, first);
  addMember(world, bea, other);
  // Ann had joined this family's quiz, but leaving the family took her out of it, so bea is alone.
  expect(enter(bea).uAnswer!.map(({ user }) => user!.userid)).toEqual([bea.uid]);
});

test.for([
  [0, []],
  [1, [{ id: CONTRIBUTION, cnt: 5 }]],
  [5, [{ id: CONTRIBUTION, cnt: 9 }]],
  [7, [{ id: CONTRIBUTION, cnt: 9 }]],
] as const)('with a garden of level %i a fruit brings %o', ([level, items]) => {
  const opening = gather(ACTIVITY.PICKING, 60);
  // This must come before the round opens, since an open session keeps its round even if the
  // garden has level 0.
  for (const buildId of [BaseBuild.TREE, BaseBuild.GARDEN])
    familyOf(world, ann)!.buildings[buildId].donate = experienceForLevel(buildId, level);
  moveTo(opening + 1);
  expect([records().length, pick(ann, 1)]).toEqual(level > 0 ? [1, PICK.DONE] : [0, PICK.OVER]);
  moveTo(opening + 200);
  expect(heard(ann, pb.sc_notify_family_activity_finish).flatMap((news) => news.items)).toEqual(items);
});

test('fruits picked before a restart of the server are rewarded after it', () => {
  const opening = gather(ACTIVITY.PICKING, 60);
  moveTo(opening + 1);
  pick(ann, 1);
  world.clock.stop();
  // The clone keeps the new world from sharing objects with the old one. `ann` still belongs to
  // the old world, hence `world.player(1)` below.
  world = new World(structuredClone(world.toSave()));
  moveTo(opening + 200);
  // The round ended at 180 seconds, while no timer was set. Starting skips the steps that have
  // passed but still schedules the end, which then runs at once.
  garden.start!(world);
  world.clock.advance(1);
  expect(count(world.player(1), CONTRIBUTION)).toBe(5);
});

test('players can join the quiz for ten minutes, stand on the right-hand side by default, and get one reward', () => {
  const opening = gather(ACTIVITY.QUIZ, 700);
  expect([enter(ann).flag, choose(ann, 1)]).toEqual([2, 1]);
  moveTo(opening - 590);
  expect([enter(ann).flag, enter(bea).flag, enter(bea).uAnswer!.length, choose(ann, 3)]).toEqual([
    1, 1, 2, 1,
  ]);
  const sides: number[] = [];
  for (let index = 0; index < 10; index++) {
    // A question stays open for 15 seconds and the next follows 8 seconds later, hence the step of
    // 23.
    moveTo(opening + 23 * index + 1);
    expect(enter(bea)).toMatchObject({ flag: 2, questionCnt: index + 1, endTime: opening + 23 * index + 15 });
    sides.push(rightAnswer());
    choose(ann, rightAnswer());
  }
  moveTo(opening + 300);
  const resultsOf = (player: Player) => heard(player, pb.sc_notify_family_answer_result);
  // A result of 2 means right, and `isNext` is 1 only with the last result.
  expect(resultsOf(ann).map(({ result, isNext }) => [result, isNext])).toEqual(
    sides.map((_, index) => [2, Number(index === 9)]),
  );
  // Bea never chooses and so counts as answering 2. She lasts until the first question whose
  // answer is 1. The added 1 gives 10 if there is none.
  const lasted = [...sides, 1].indexOf(1);
  // If `lasted` is 3, the results are 2, 2, 2, then 1 for the wrong answer, then 0 for each
  // question after it.
  expect(resultsOf(bea).map(({ result }) => result)).toEqual(
    sides.map((_, index) => 1 + Math.sign(lasted - index)),
  );
  // The contribution is 20 plus 30 for each right answer: ten of them give ann 320.
  expect([count(ann, GIFT), count(ann, CONTRIBUTION), count(bea, CONTRIBUTION)]).toEqual([
    1,
    320,
    20 + 30 * lasted,
  ]);
  expect(records()).toMatchObject([{ eventId: 1, startTime: opening + 27 * 60, people: 0 }]);
  moveTo(opening + 3600);
  expect(enter(ann).flag).toBe(3);
});

test('a player who disconnects during the quiz gets the reward for the answers until then', () => {
  const opening = gather(ACTIVITY.QUIZ, 60);
  for (const player of [ann, bea]) enter(player);
  for (const index of [0, 1]) {
    moveTo(opening + 23 * index + 1);
    choose(ann, rightAnswer());
    choose(bea, index === 0 ? rightAnswer() : 3 - rightAnswer());
  }
  // The second question has just closed. Its answers are checked a millisecond later.
  world.clock.advance(opening + 38.0005 - world.clock.nowMs / 1000);
  // Bea's wrong second answer can no longer change but is not checked yet. Leaving now must not
  // count it as right: she gets 20 + 30 = 50, not 80.
  world.playerLeft(bea.uid);
  moveTo(opening + 50);
  // Leaving a second time must not pay ann again: she stays at 20 + 2 * 30 = 80.
  for (let times = 0; times < 2; times++) world.playerLeft(ann.uid);
  expect([ann, bea].map((player) => count(player, CONTRIBUTION))).toEqual([80, 50]);
});

test('a player who disconnects is out of the quiz, and the quiz ends without players', () => {
  const opening = gather(ACTIVITY.QUIZ, 60);
  for (const player of [ann, bea]) enter(player);
  world.playerLeft(bea.uid);
  expect(heard(ann, pb.sc_notify_quit_family_answer)).toMatchObject([{ uid: bea.uid }]);
  moveTo(opening + 1);
  choose(ann, 3 - rightAnswer());
  moveTo(opening + 300);
  // Ann, the last player, is wrong at the first question, so that result is also the final one.
  expect(heard(ann, pb.sc_notify_family_answer_result)).toMatchObject([{ result: 1, isNext: 1 }]);
  expect([heard(ann, pb.sc_notify_family_activity_finish).length, count(bea, CONTRIBUTION)]).toEqual([1, 0]);
});

test("there are two raids an evening, and the tree gets the experience that the family's notices say", () => {
  const opening = gather(ACTIVITY.RAID, 60);
  const experience = () => familyOf(world, ann)!.buildings[BaseBuild.TREE].donate;
  const before = experience();
  // Notices go to all members wherever they are, so bea hears them at home.
  enterMap(world, bea, homeKey(bea), null);
  moveTo(opening + 3600);
  const [BEATEN, LOST] = [4, 5];
  const ends = heard(bea, pb.sc_family_channel_sys_notify).filter(({ id }) => [BEATEN, LOST].includes(id));
  expect(ends).toHaveLength(2);
  const gains = ends.map(({ params }) => Number(params[0]));
  expect(gains[0]).toBeGreaterThan(0);
  expect(experience() - before).toBe(gains[0] + gains[1]);
});

test.for([
  [ACTIVITY.QUIZ, pb.sc_notify_choose_answer],
  [ACTIVITY.PICKING, pb.sc_notify_family_map_items],
] as const)(
  'simulated players take part in activity %i, and leave enough for the player',
  ([kind, notice]) => {
    // The simulated players must exist before `gather` is called, because its last argument looks
    // up one of their families.
    for (const each of [folk, neighbours]) each.start!(world);
    const opening = gather(kind, 60, families(world).get('10001'));
    if (kind === ACTIVITY.QUIZ)
      expect(enter(ann).uAnswer!.filter(({ user }) => isSimulated(world.player(user!.userid)))).toHaveLength(
        6,
      );
    moveTo(opening + 130);
    expect(heard<object>(ann, notice).length).toBeGreaterThanOrEqual(6);
    // Ann has picked nothing, so after 130 of the 180 seconds the others have left her 6 of the 12
    // fruits.
    if (kind === ACTIVITY.PICKING)
      expect(garden.handlers!.family_pick_items_info!(world, ann, {})!.canPick).toBe(6);
  },
);
