/*
 * Tests battles at two levels. The first tests send requests to the handlers as a client would,
 * and check rewards, stamina, turns and refusals. The last one runs the fight code directly on
 * many random battles and rebuilds the client's view from the messages alone, to compare it with
 * the server's state. Fixed random seeds make a failing battle repeatable.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { FINISH_STATE, MOST_POINTS, NO_NEXT_TURN, pointsFor } from '#rules/battle';
import { EXPERIENCE, FAIRY_BEANS, STAMINA } from '#rules/item';
import { newcomer, refusal } from '../tests/inServer';
import { hasPassed } from './adventure';
import battle, { battles } from './battle';
import { rolePosOf } from './battle/changes';
import { isWaveOver, moverOf, newFight, play, starsOf, waveOf } from './battle/fight';
import { row, table } from './core/tables';
import { lineup } from './formation';
import { count, give } from './item';
import { roleOf } from './role';
import { type RandomState, roll } from './scene/dice';
import { isAlive, OWN, roleFighter } from './scene/fighter';
import { skillRow } from './scene/tables';

const PRACTICE = 10111;
const ITS_CLOVERS = 6;
const [LEAD, PARTNER] = [1400001, 1410001];
const [NOBODY_TO_FIGHT, NO_BATTLE, NOT_NOW, TOO_FEW_POINTS] = [1344001, 1344002, 1344003, 1344004];
const NOT_REACHED = 1209002;

const skillsOf = (role: number): number[] => row('characterId', role)!.skillId;

/**
 * Creates a player with the given seats and experience, and returns shortcuts for the requests.
 * Messages pushed to the player collect in `told`, which `fight` reads to learn what happened.
 */
function fighterOf(seats: number[], exp: number) {
  const told: object[] = [];
  const { world, player } = newcomer((_uid, message) => told.push(message));
  give(world, player, [{ id: EXPERIENCE, cnt: exp }]);
  update(lineup(player), { seats });
  update(battles(player), { seed: 7 });
  const on = battle.handlers!;
  const enter = (levelId = PRACTICE) =>
    on.battle_enter_level!(world, player, new pb.cs_battle_enter_level({ levelId }))!;
  const use = (roleIdx: number, skillId: number) =>
    on.battle_sync_attack!(world, player, new pb.cs_battle_sync_attack({ roleIdx, skillId }));
  const leave = () => on.battle_level_finish!(world, player, new pb.cs_battle_level_finish());
  /** Fights a whole battle with each role's first skill. Uses only what the server sends to the client. */
  function fight(): pb.sc_battle_level_finish {
    let { roleList, curIdx } = enter();
    for (;;) {
      // Emptied before each action, so that the last message belongs to this action. It either
      // ends the battle, brings a new wave with a new role list, or names the next fighter.
      told.length = 0;
      use(curIdx!, skillsOf(roleList![curIdx!].roleId)[0]);
      const last = told.at(-1);
      if (last instanceof pb.sc_battle_level_finish) return last;
      // The parentheses are needed, because a statement that starts with a brace would be read as
      // a block.
      if (last instanceof pb.sc_battle_enter_level) ({ roleList, curIdx } = last);
      else curIdx = (last as pb.sc_battle_sync_attack).nextRoleIdx;
    }
  }
  return { player, enter, use, leave, fight, has: (id: number) => count(player, id) };
}

test('a win gives its reward once, and experience to the partners', () => {
  const { player, fight, use, has } = fighterOf([LEAD, PARTNER, 0, 0, 0, 0], 200_000);
  const beans = has(FAIRY_BEANS);
  const { state, roleFinishInfo, addItems } = fight();
  expect(state).toBe(FINISH_STATE.WON);
  expect(addItems).toContainEqual(expect.objectContaining({ id: FAIRY_BEANS, cnt: 120 }));
  expect(roleFinishInfo.find(({ roleId }) => roleId === PARTNER)).toMatchObject({ addExp: 80, totalExp: 80 });
  expect(roleOf(player, PARTNER).exp).toBe(80);
  // The battle is gone after the win, so a further attack cannot earn the reward again.
  expect(refusal(() => use(0, skillsOf(LEAD)[0]))).toBe(NO_BATTLE);
  expect(has(FAIRY_BEANS)).toBe(beans + 120);
});

test('a new player without partners loses and gets no reward', () => {
  const { player, fight } = fighterOf([LEAD, 0, 0, 0, 0, 0], 0);
  expect(fight()).toMatchObject({ state: FINISH_STATE.LOST, star: 0, addItems: [] });
  expect(hasPassed(player, PRACTICE)).toBe(false);
});

test('starting a battle costs stamina, but repeating the request does not', () => {
  const { enter, use, leave, has } = fighterOf([LEAD, 0, 0, 0, 0, 0], 0);
  const clovers = has(STAMINA);
  // Turns the stamina spent into a number of paid battles: 6 clovers are one, 12 are two.
  const tries = () => (clovers - has(STAMINA)) / ITS_CLOVERS;
  // A stage without enemies and an unknown stage get the same code; a stage too far ahead in the
  // story gets another.
  expect([10101, 99999, 10910].map((id) => refusal(() => enter(id)))).toEqual([
    NOBODY_TO_FIGHT,
    NOBODY_TO_FIGHT,
    NOT_REACHED,
  ]);
  enter();
  // No skill was used yet, so this returns to the same battle for free.
  enter();
  expect(tries()).toBe(1);
  use(0, skillsOf(LEAD)[0]);
  // A skill has been used since the last request, so this one starts a new battle and costs
  // stamina again.
  enter();
  expect(tries()).toBe(2);
  leave();
  expect(refusal(() => use(0, skillsOf(LEAD)[0]))).toBe(NO_BATTLE);
});

test('only the fighter whose turn it is can act, with its own skills and enough action points', () => {
  const { enter, use } = fighterOf([LEAD, PARTNER, 0, 0, 0, 0], 0);
  enter();
  // An index into the role list, not a seat: the partner sits at index 1 of the seats but is at 2
  // here.
  const partnersTurn = 2;
  expect(refusal(() => use(partnersTurn, skillsOf(LEAD)[0]))).toBe(NOT_NOW);
  // It is the lead's turn, but the skill belongs to the partner.
  expect(refusal(() => use(0, skillsOf(PARTNER)[0]))).toBe(NOT_NOW);
  // Both fighters draw on the same action points, and this skill leaves too few for the partner's
  // second one.
  use(0, skillsOf(LEAD)[1]);
  expect(refusal(() => use(partnersTurn, skillsOf(PARTNER)[1]))).toBe(TOO_FEW_POINTS);
});

const pick = <T>(dice: RandomState, list: T[]) => list[Math.floor(roll(dice) * list.length)];

/** Creates a battle of four random roles against a random stage of about the same strength. */
function anyFight(dice: RandomState) {
  // Stages with an empty first wave, such as those of the plot, have nobody to fight.
  const stage = pick(
    dice,
    [...table('stageBase').values()].filter(({ wave1 }) => wave1.length > 0),
  );
  const team = [1, 2, 3, 4].map((position) => {
    const id = Number(pick(dice, [...table('characterId').keys()]));
    const role = { id, star: 0, blessLvl: 1, attrs: [], achvAttrs: [], curPray: 0, allPray: [] };
    // Roles get 70 percent of the monsters' level, and at least level 1: against level 50 they
    // have level 35.
    return roleFighter(role, Math.max(1, Math.round(stage.monsterLv * 0.7)), position);
  });
  return newFight(1, stage, team, dice);
}

test('the messages to the client add up to the hit points and buffs on the server, and every battle ends', () => {
  const starsSeen = new Set<number>();
  for (let luck = 1; luck <= 150; luck++) {
    const dice = { luck };
    const fight = anyFight(dice);
    // What a client would show: hit points and buffs by position, changed by nothing but the
    // messages.
    const shown = new Map<number, { hp: number; buffs: Set<number> }>();
    const place = (roles: pb.BattleRoleInfo[]) => {
      for (const { rolePos, blood } of roles) shown.set(rolePos, { hp: blood, buffs: new Set() });
    };
    place(waveOf(fight).roleList);
    let points = waveOf(fight).actionValue;
    while (!isWaveOver(fight)) {
      // Whenever `play` returns during a wave, a living fighter of the player's side has the turn,
      // so the enemies' turns have to be over by then.
      expect(moverOf(fight).team === OWN && isAlive(moverOf(fight)) && points <= MOST_POINTS).toBe(true);
      const payable = moverOf(fight).skills.filter((id) => pointsFor(skillRow(id)) <= points);
      for (const told of play(fight, pick(dice, payable))) {
        if (told instanceof pb.sc_battle_enter_level) {
          // Only the enemies, at positions above 4, are placed anew. The own side keeps its
          // tracked values, so a mistake from the previous wave still shows up.
          place(told.roleList.filter(({ rolePos }) => rolePos > 4));
          points = told.actionValue;
          continue;
        }
        if (told.nextRoleIdx !== NO_NEXT_TURN) points = told.actionValue;
        // Changes come in two lists, applied in this order; without either of them the view would
        // drift from the server's state.
        for (const change of [...told.diffRoleList, ...told.nextdiffRoleInfo].flatMap(
          (e) => e.diffRoleInfo,
        )) {
          const target = shown.get(change.rolePos)!;
          // The messages carry differences, and damage can exceed what is left: 30 hit points with
          // a change of -50 become 0, not -20.
          target.hp = Math.max(0, target.hp + (change.diffRoleAttr?.diffBlood ?? 0));
          // Removals come before additions, so a buff that is in both lists of one change is kept.
          for (const id of change.delBuffIds) target.buffs.delete(id);
          for (const { buffId } of change.diffBuffInfo) target.buffs.add(buffId);
        }
      }
      // Compared after each action and not just at the end, so a failure points to the action that
      // caused it.
      expect(
        fight.order.map((each) => shown.get(rolePosOf(each))),
        `seed ${luck}`,
      ).toEqual(fight.order.map(({ hp, buffs }) => ({ hp, buffs: new Set(buffs.map(({ id }) => id)) })));
    }
    starsSeen.add(starsOf(fight));
  }
  // The highest bit is set in every result, and the other two occur in all four combinations, so
  // the battles cover each outcome. Sorting as text is fine for these one-digit numbers.
  expect([...starsSeen].sort()).toEqual([0b100, 0b101, 0b110, 0b111]);
});
