/*
 * Runs the battle handlers on players whose progress, lineup and seed are written straight into
 * their data. Requests must come in a fixed order: a start, then for each wave a request for the
 * enemies, which begins the wave, and a finish, which ends it. `adventurer` binds these requests
 * to one player, and `fight` repeats them until the battle is over. Refusals are compared by their
 * code or text, and 0 means that nothing was refused.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { type Fields, update } from '#proto/fields';
import { EXPERIENCE, FAIRY_BEANS, STAMINA } from '#rules/item';
import { newcomer, refusal } from '../tests/inServer';
import adventure, { hasPassed, progress, vaultLevelOf } from './adventure';
import { row, table } from './core/tables';
import { lineup } from './formation';
import { count, give, take } from './item';
import mail from './mail';
import scene, { battles } from './scene';
import { monsterFighter } from './scene/fighter';
import { vaultBattles } from './scene/vault';
import type { Wave } from './scene/Wave';

const [STORY, CHRONICLE, TRIAL, VAULT] = [1, 2, 3, 5];
const [OVER, BACK, JUMP] = [1, 2, 3];
const [LEFT, NEXT_WAVE, LOST, CLEARED] = [0, 1, 2, 3];
const FIRE_RAIN = 1620001;
const HEALING = 1620002;
const WRONG_STAGE = 1209002;
const OUT_OF_STEP = 1207000;
const NO_TRIES = '今天的挑战次数不够了';

/** A player with three fighters who has passed all stages before `upTo`. */
function adventurer(upTo: number, exp = 0, seed = 7) {
  const { world, player } = newcomer();
  const passed = [...table('stageBase').keys()].filter((id) => Number(id) < upTo);
  const on = scene.handlers!;
  give(world, player, [{ id: EXPERIENCE, cnt: exp }]);
  // A stage value of 2 marks the stage as passed. Vault levels are counted separately, so `upTo`
  // does not affect them.
  update(progress(player), { stages: Object.fromEntries(passed.map((id) => [id, 2])), vaultLevel: 1 });
  // The seat index plus one is the position in battle, so these three fighters stand at 1, 2 and
  // 5. Zeros are empty places and are left out of the battle.
  update(lineup(player), { seats: [1410001, 1400001, 0, 0, 1410002, 0], prayers: [0, FIRE_RAIN, HEALING] });
  // A seed other than 0 makes each battle of this player use the same dice. With 0, every start
  // would draw a fresh seed.
  update(battles(player), { seed });
  const acts = {
    start: (pattern: number, sceneId: number) =>
      on.battle_role_pos!(world, player, new pb.cs_battle_role_pos({ pattern, sceneId }))!,
    enemies: () => on.get_enemy_role_info!(world, player, new pb.cs_get_enemy_role_info())!.roleLists!,
    // Without a `skillId` no prayer is cast, and the call just returns the actions of the current
    // wave.
    attack: (fields: Fields<pb.cs_battle_role_attack> = {}) =>
      on.battle_role_attack!(world, player, new pb.cs_battle_role_attack(fields))!.results!,
    auto: (fields: Fields<pb.cs_battle_auto_attack> = {}) =>
      on.battle_auto_attack!(world, player, new pb.cs_battle_auto_attack(fields))!.results!,
    finish: (type = OVER) => on.battle_finish!(world, player, new pb.cs_battle_finish({ type }))!,
    sweep: (stageId: number, counts: number) =>
      on.adventure_challenge_stage!(world, player, new pb.cs_adventure_challenge_stage({ stageId, counts }))!,
    stagesOf: (id: number) =>
      adventure.handlers!.get_adventure_chapter_by_id!(
        world,
        player,
        new pb.cs_get_adventure_chapter_by_id({ id }),
      )!.chapterInfo!.stageInfo,
    fight(pattern: number, sceneId: number) {
      acts.start(pattern, sceneId);
      // Asking for the enemies begins each wave, so it must come before `finish`. The loop stops
      // at the first result other than NEXT_WAVE, which is a win or a loss.
      for (;;) {
        acts.enemies();
        const end = acts.finish();
        if (end.result !== NEXT_WAVE) return end;
      }
    },
  };
  return { world, player, has: (id: number) => count(player, id), ...acts };
}

test('two waves are won, and repeated requests charge, advance and pay only once', () => {
  const { player, has, start, enemies, attack, finish, stagesOf } = adventurer(10103);
  const [clovers, beans] = [has(STAMINA), has(FAIRY_BEANS)];
  start(STORY, 10103);
  // The second start finds the same stage still at wave 0 and not ended, so it counts as paid.
  // That is why only 6 clovers are missing below.
  expect(start(STORY, 10103).roleLists!.map(({ positionId }) => positionId)).toEqual([1, 2, 5]);
  expect([has(STAMINA), refusal(finish), refusal(attack)]).toEqual([clovers - 6, OUT_OF_STEP, OUT_OF_STEP]);
  // Each request is sent twice. The second one for the enemies must not begin wave two, and the
  // second finish returns early because the ended wave has no orders any more.
  expect([enemies().length, enemies().length, finish().result, finish().result]).toEqual([
    1,
    1,
    NEXT_WAVE,
    NEXT_WAVE,
  ]);
  expect([enemies().length, hasPassed(player, 10103)]).toEqual([2, false]);
  const end = finish();
  // The saved end answers any later finish, even one of type BACK, so a win cannot turn into a
  // departure or be paid again.
  expect([end.result, finish(BACK), refusal(enemies)]).toEqual([CLEARED, end, OUT_OF_STEP]);
  // The damage list covers the whole battle: three own fighters, then one enemy from the first
  // wave and two from the second.
  expect(end.dataInfo!.map(({ team }) => team)).toEqual([1, 1, 1, 2, 2, 2]);
  expect(end.awardInfo![0]).toMatchObject({ itemId: FAIRY_BEANS, itemCnt: has(FAIRY_BEANS) - beans });
  expect(stagesOf(101).map(({ isPass }) => isPass)).toEqual([2, 2, 1, 0, 0, 0, 0, 0]);
});

test('losing and leaving give nothing, and skipping ends the battle at once where it is allowed', () => {
  const { player, start, enemies, finish, fight } = adventurer(10910);
  // Leaving is answered even when there has been no battle at all. The fight is lost because these
  // fighters have no experience.
  expect([finish(BACK).result, fight(STORY, 10910)]).toMatchObject([LEFT, { result: LOST, awardInfo: [] }]);
  expect(hasPassed(player, 10910)).toBe(false);
  start(STORY, 10103);
  enemies();
  // Leaving between the waves gives up the whole battle, so the wave already won earns nothing.
  expect([finish().result, finish(BACK)]).toMatchObject([NEXT_WAVE, { result: LEFT, awardInfo: [] }]);
  start(STORY, 10104);
  enemies();
  expect(finish(JUMP).result).toBe(CLEARED);
  start(STORY, 10108);
  // The permission to skip is checked before anything else about the wave, so the refusal comes
  // although no wave has begun.
  expect(refusal(() => finish(JUMP))).toBe('这场战斗不能跳过');
});

test('the rewards come by mail, once, if the connection was lost during the last wave', () => {
  const { world, player, has, start, enemies, finish } = adventurer(10103);
  // Registers the arrival hook that finishes unreported battles. Without it, coming back would do
  // nothing.
  scene.start!(world);
  const beans = has(FAIRY_BEANS);
  const comeByNewPage = () => {
    world.playerArrived(player);
    // The hook only schedules the work with a delay of 0, so the clock has to be advanced for it
    // to run.
    world.clock.advance(0);
  };
  start(STORY, 10103);
  enemies();
  // This is the first of two waves, so the arrival leaves the battle alone and the player can go
  // on with it.
  comeByNewPage();
  expect([finish().result, enemies().length]).toEqual([NEXT_WAVE, 2]);
  // The first arrival ends the battle and sends the mail. The second finds the end already saved
  // and sends nothing.
  for (let time = 0; time < 2; time++) comeByNewPage();
  // The stage counts as passed at once, but the beans stay in the mail and are not yet in the
  // player's bag.
  expect([hasPassed(player, 10103), has(FAIRY_BEANS)]).toEqual([true, beans]);
  const { mailInfo } = mail.handlers!.get_mail_info!(world, player, new pb.cs_get_mail_info())!;
  expect(mailInfo!.map(({ rewardInfo }) => rewardInfo![0])).toMatchObject([{ itemId: FAIRY_BEANS }]);
});

test('a battle that cannot be fought costs nothing', () => {
  const { world, player, has, start } = adventurer(10104);
  const clovers = has(STAMINA);
  // Each case holds a pattern, a stage and the expected refusal. Pattern 9 has no registered
  // rules, so it is refused before the stage is looked at.
  const cases = [
    [9, 10103, 1209001],
    [STORY, 99999, WRONG_STAGE],
    [STORY, 10101, WRONG_STAGE],
    [STORY, 10106, WRONG_STAGE],
    [TRIAL, 10103, WRONG_STAGE],
    [TRIAL, 50101, WRONG_STAGE],
    [CHRONICLE, 20101, WRONG_STAGE],
    [VAULT, 2, WRONG_STAGE],
  ];
  expect(cases.map(([kind, stage]) => [kind, stage, refusal(() => start(kind, stage))])).toEqual(cases);
  expect(has(STAMINA)).toBe(clovers);
  // Leaves 5 clovers, one fewer than the 6 that this stage costs.
  take(world, player, [{ id: STAMINA, cnt: clovers - 5 }]);
  expect(refusal(() => start(STORY, 10103))).not.toBe(0);
});

test('a prayer changes only the actions after it, and a refused one changes nothing', () => {
  const { start, enemies, attack, auto } = adventurer(10103);
  start(STORY, 10103);
  enemies();
  const plain = attack();
  // The prayer goes in after the first two actions of round 1, so `rest` begins at index 2 of the
  // wave's actions.
  const before = { curRound: 1, actIdx: 2 };
  expect(refusal(() => attack({ ...before, skillId: 1620003 }))).toBe('没有携带这个神祈技能');
  expect(refusal(() => attack({ skillId: FIRE_RAIN, curRound: 9, actIdx: 2 }))).toBe(OUT_OF_STEP);
  const rest = attack({ ...before, skillId: HEALING });
  // The prayer costs 45 anima, taken from what was left after the action before it.
  expect(rest[0]).toMatchObject({ isMagic: true, skillId: HEALING, roleIdx: 2, anima: plain[1].anima - 45 });
  expect(refusal(() => attack({ ...before, skillId: HEALING }))).toBe('技能冷却中');
  expect(refusal(() => attack({ ...before, skillId: FIRE_RAIN }))).toBe('祈愿值不足');
  // The first two actions are unchanged and the rest are replaced. The two prayers refused in
  // between have left no trace.
  expect(attack()).toEqual([...plain.slice(0, 2), ...rest]);
  // Turning auto mode on after action 1 returns the actions from index 1, so element 1 is the
  // healing cast earlier. It must stay as it was.
  expect(auto({ attack: 1, curRound: 1, actIdx: 1, team: 1 })[1]).toEqual(rest[0]);
});

test('auto mode casts prayers by itself, and the seed decides all random results', () => {
  const firstWave = (seed: number, attack: number) => {
    const fighter = adventurer(10103, 0, seed);
    fighter.start(STORY, 10103);
    // No wave has begun, so there are no actions to return, but the mode is kept for the wave that
    // begins next.
    expect(fighter.auto({ attack })).toEqual([]);
    fighter.enemies();
    return fighter.attack();
  };
  expect([firstWave(7, 0)[0].isMagic, firstWave(7, 1)[0].skillId]).toEqual([false, FIRE_RAIN]);
  // Each call makes a new player, so equal results can come only from the equal seed.
  expect(firstWave(7, 0)).toEqual(firstWave(7, 0));
  expect(firstWave(8, 0)).not.toEqual(firstWave(7, 0));
});

test('trials open on their weekdays and share a daily limit; chronicles have their own limit and no chests', () => {
  const { world, start, fight, stagesOf } = adventurer(10301, 500_000);
  const passDay = () => world.clock.advance(86400);
  // Moves to a Sunday, when trial 30101 is closed but 30301 and 30501 are open.
  while (new Date(world.clock.nowMs).getDay() !== 0) passDay();
  expect(refusal(() => start(TRIAL, 30101))).toBe('现在还不是开放时间');
  expect([30301, 30301, 30501].map((stage) => fight(TRIAL, stage).result)).toEqual([
    CLEARED,
    CLEARED,
    CLEARED,
  ]);
  // Three wins over two different trials have used up the shared limit. The chronicle below can
  // still be fought.
  expect(refusal(() => start(TRIAL, 30301))).toBe(NO_TRIES);
  expect([fight(CHRONICLE, 20101).result, stagesOf(201)[0].isPass]).toEqual([CLEARED, 2]);
  passDay();
  expect(refusal(() => start(TRIAL, 30101))).toBe(0);
});

test('the vault pays for surviving, more for killing all monsters, and extra for the rare monster', () => {
  const { successReward, clearReward, extraReward } = row('goldStage', 1)!;
  const tries = (exp: number, seats: number[]) =>
    [1, 2, 3, 4, 5, 6, 7, 8].map((seed) => {
      const { player, fight } = adventurer(0, exp, seed);
      update(lineup(player), { seats });
      const { result, awardInfo, dataInfo } = fight(VAULT, 1);
      const hasRare = dataInfo!.some(({ roleid }) => roleid === 1700042);
      return {
        result,
        beans: awardInfo!.map(({ itemCnt }) => itemCnt),
        hasRare,
        level: vaultLevelOf(player),
      };
    });
  // The rare monster stands in the third line, the boss in the second.
  const strong = tries(500_000, [1410001, 1410002, 1400001]);
  expect(new Set(strong.map(({ hasRare }) => hasRare)).size).toBe(2);
  for (const { hasRare, ...won } of strong)
    expect(won).toEqual({
      result: CLEARED,
      level: 2,
      beans: [clearReward.v2, ...(hasRare ? [extraReward.v2] : [])],
    });
  // The weak team survives without killing all monsters. That still counts as cleared, but it pays
  // the smaller reward and the level stays at 1.
  for (const { result, level, beans } of tries(0, [0, 1400001, 0, 0, 1410002]))
    expect([result, level, beans]).toEqual([CLEARED, 1, [successReward.v2]]);

  const { player, fight, stagesOf } = adventurer(0);
  update(progress(player), { vaultLevel: 95 });
  expect([stagesOf(501).map(({ stageId }) => stageId), fight(VAULT, 95).result]).toEqual([[95], LOST]);
});

test('only wins count for the daily limit, and leaving the vault does not change its monsters', () => {
  // Seed 0 gives every start fresh dice, so an equal number of monsters each time shows that they
  // are kept after leaving, not drawn again.
  const { player, start, enemies, finish, fight } = adventurer(0, 500_000, 0);
  const met = Array.from({ length: 12 }, () => {
    start(VAULT, 1);
    const monsters = enemies().length;
    finish(BACK);
    return monsters;
  });
  expect(new Set(met).size).toBe(1);
  // The player also wins if the first boss survives, but this opens no new level.
  for (let win = 0; win < 2; win++) expect(fight(VAULT, vaultLevelOf(player)).result).toBe(CLEARED);
  // Two wins reach the limit. The twelve battles left earlier have not used any tries.
  expect(refusal(() => start(VAULT, vaultLevelOf(player)))).toBe(NO_TRIES);
});

test.each([
  [3, 2],
  [4, 1],
])('the rare monster killed in round %i gives %i rewards', (round, rewards) => {
  const { world, player } = adventurer(0);
  // Holds just the members that `win` needs here. `fallen` maps a killed fighter to the round of
  // its death, and the limit for the extra reward lies between rounds 3 and 4.
  const last: Partial<Wave> = {
    stands: () => true,
    fallen: new Map([[monsterFighter(1700042, 1, 1), round]]),
  };
  expect(vaultBattles.win(world, player, 1, last as Wave)).toHaveLength(rewards);
});

test('a sweep repeats a cleared stage at its price, all runs or none', () => {
  const { has, sweep, fight } = adventurer(10204, 500_000);
  fight(CHRONICLE, 20101);
  const [clovers, beans] = [has(STAMINA), has(FAIRY_BEANS)];
  // Zero and eleven runs are out of range, and 20102 has not been cleared. Three runs of 20101 are
  // refused although it was just won.
  const refused = [
    [10203, 0],
    [10203, 11],
    [10201, 1],
    [20102, 1],
    [20101, 3],
  ];
  for (const [stage, runs] of refused) expect(refusal(() => sweep(stage, runs))).not.toBe(0);
  const runs = sweep(10203, 3).awardList!;
  // Three runs at 6 clovers make 18. The count was taken before the refused sweeps, so this also
  // shows that they cost nothing.
  expect([runs.length, clovers - has(STAMINA)]).toEqual([3, 18]);
  expect(has(FAIRY_BEANS) - beans).toBe(3 * runs[0].awardInfo[0].itemCnt);
});
