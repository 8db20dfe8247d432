/*
 * Brings a test player into a state in which a certain request is accepted, and returns the fields
 * for that request. The fuzzer runs such a function in a transaction before it sends the request
 * and variants of it. The same players are prepared again in every round, so many functions first
 * clear what an earlier round left behind. Requests that need a predecessor get it through
 * `prepareAndRun`, which calls the real handler, so preparations can form chains.
 */
import { update } from '#proto/fields';
import { EXPLORE_OPT, HOURS } from '#rules/adventureMission';
import { DATE_STAGE, type DateStageRow, isBranch } from '#rules/date';
import { HOUR } from '#rules/day';
import { GOODS } from '#rules/favorTask';
import { EMPTY } from '#rules/formation';
import { STAGED_PICK } from '#rules/guide';
import { LEAVES, STAMINA } from '#rules/item';
import { ITEM_USE } from '#rules/itemUse';
import { MAP_TYPE } from '#rules/map';
import { GAME_SOURCE } from '#rules/miniGame';
import { BATTLE_KIND } from '#rules/scene';
import { STAGE_STATU, STAGE_TYPE } from '#rules/stage';
import { moverOf } from '../battle/fight';
import { row, tableRows } from '../core/tables';
import { goToStage } from '../date';
import { beginFavourTask } from '../favorTask/open';
import { seatsOf } from '../formation';
import { enterMap, mapKey } from '../map';
import { allRoles, leadOf, roleOf, type SavedRole } from '../role';
import { pickItems } from '../worldMap';
import { toolFor } from './rewards';
import type { Preparations, Situation } from './Situation';

/** Resets the training of one partner, except for its level. */
function newPartner({ player }: Situation): SavedRole {
  const role = allRoles(player).find(({ isLead }) => !isLead)!;
  // Earlier rounds may have raised these values. Callers rely on the reset: they look up the costs
  // and tasks that belong to star 0, blessing level 1 and favour level 1.
  return update(role, { star: 0, blessLvl: 1, attrs: [], favorLvl: 1, favor: 0 });
}

/**
 * Starts a task that a role needs for its next favour level: a story, or a wish for goods. Gives the player these
 * goods.
 */
function favour(given: Situation, hasStory: boolean) {
  const { id: roleid, favorLvl } = newPartner(given);
  // The entry for a level holds the first task id in `v2` and the number of tasks in `v3`: 101 and
  // 3 stand for tasks 101 to 103.
  const { v2: first, v3: tasks } = row('characterId', roleid)!.relationShip[favorLvl - 1];
  // The last comparison picks tasks of a type other than `GOODS` if `hasStory` is true, and
  // `GOODS` tasks if it is false.
  const { taskId, taskGoods } = tableRows('characterTask').find(
    (task) => task.taskId >= first && task.taskId < first + tasks && (task.taskType !== GOODS) === hasStory,
  )!;
  beginFavourTask(given.player, roleid, taskId);
  // Goods keep the item id in `v2` and the amount in `v3`, but `ensureItems` expects them in `v1`
  // and `v2`.
  given.ensureItems(...taskGoods.map(({ v2, v3 }) => ({ v1: v2, v2: v3 })));
  return { roleid, taskid: taskId };
}

/** Moves the player to the first stage of a date that `isWanted` accepts, and marks the stage's reward as unclaimed. */
function date({ world, player, savedData }: Situation, isWanted: (stage: DateStageRow) => boolean) {
  const { dateId, stageId, choice } = tableRows('dateStage').find(isWanted)!;
  savedData('dates').paid = [];
  goToStage(world, player, stageId);
  // A stage without choices yields undefined here, so the field stays unset.
  return { engageId: dateId, stageId, choice: choice[0]?.v2 };
}

/** Returns the first stage with a battle, and gives the player stamina for it. */
function battle({ ensureItems }: Situation): number {
  ensureItems({ v1: STAMINA, v2: 100 });
  return tableRows('stageBase').find(({ wave1 }) => wave1.length > 0)!.id;
}

/**
 * Functions that prepare a player for requests of stages, battles, mini games, roles, dates, picking and random events.
 * Each returns fields that the server will accept.
 */
export const adventures: Preparations = {
  get_adventure_chapter_by_id: () => ({ id: tableRows('chapterBase')[0].chapter_id }),
  get_adventure_award({ savedData }) {
    const { id } = tableRows('stageBase').find(({ firstpass }) => firstpass.length > 0)!;
    // Overwrites whatever state an earlier claim left, so that the award is open again.
    savedData('adventure').stages[id] = STAGE_STATU.COMPLETE;
    return { stageId: id };
  },
  begin_explore_chapter(given) {
    // Without this, a trip from an earlier round could still occupy team 0 or the partner.
    given.savedData('exploration').trips = {};
    const [{ id }] = tableRows('exploreBase');
    return { exploreId: id, team: 0, time: HOURS.least, roleId: [newPartner(given).id, EMPTY, EMPTY] };
  },
  explore_chapter_opt({ ensureItems, prepareAndRun }) {
    const { team } = prepareAndRun('begin_explore_chapter');
    // Tops up after the trip has begun, so that the leaves are there when the trip is finished at
    // once.
    ensureItems({ v1: LEAVES, v2: 100 });
    return { type: EXPLORE_OPT.FINISH_NOW, team };
  },
  // Runs two requests in order: the trip begins, then it is finished at once. Only `team` is
  // passed on, because the award needs no option type.
  get_explore_award: ({ prepareAndRun }) => ({ team: prepareAndRun('explore_chapter_opt').team }),
  battle_role_pos: (given) => ({ pattern: BATTLE_KIND.STORY, sceneId: battle(given) }),
  get_enemy_role_info({ prepareAndRun }) {
    prepareAndRun('battle_role_pos');
    return {};
  },
  // The chain is `battle_role_pos`, then `get_enemy_role_info`, then the attack, which like its
  // predecessor needs no fields.
  battle_role_attack: ({ prepareAndRun }) => prepareAndRun('get_enemy_role_info'),
  battle_enter_level: (given) => ({ levelId: battle(given) }),
  battle_sync_attack({ savedData, prepareAndRun }) {
    prepareAndRun('battle_enter_level');
    // Read after the level is entered, because the running battle decides whose turn it is and
    // which skills that fighter has.
    const { running } = savedData('actionBattle');
    return { roleIdx: running.turn, skillId: moverOf(running).skills[0] };
  },
  adventure_challenge_stage: (given) => ({ stageId: battle(given), counts: 1 }),
  mini_game_begin({ ensureItems, savedData }) {
    const { id } = tableRows('stageBase').find(({ type }) => type === STAGE_TYPE.GAME)!;
    // Removes the stage's saved state, so that a game finished in an earlier round counts as not
    // played.
    delete savedData('adventure').stages[id];
    ensureItems({ v1: STAMINA, v2: 100 });
    return { stageId: id, type: GAME_SOURCE.ADVENTURE };
  },
  mini_game_over: ({ prepareAndRun }) => ({ ...prepareAndRun('mini_game_begin'), score: 60 }),

  role_update_lvl(given) {
    const role = update(newPartner(given), { exp: 0 });
    given.ensureItems({ v1: toolFor(ITEM_USE.POTION), v2: 1 });
    return { roleId: role.id, itemId: toolFor(ITEM_USE.POTION), itemNum: 1 };
  },
  role_update_star(given) {
    const { id } = newPartner(given);
    const { Identity } = row('characterId', id)!;
    // The partner was just reset to star 0, so the cost is that of star 1 for its `Identity`.
    given.ensureItems(
      tableRows('characterStarNeed').find((need) => need.countryId === Identity && need.star === 1)!.starNeed,
    );
    return { roleId: id };
  },
  role_bless_upgrade(given) {
    const role = newPartner(given);
    const { type, stage1Limit } = row('characterBless', role.id)!;
    // Fills each attribute up to its limit for the first stage, pairing the lists by place: types
    // [1, 2] with limits [50, 80] give attribute 1 the value 50 and attribute 2 the value 80.
    role.attrs = type.map((attr, i) => ({ attr, value: stage1Limit[i] }));
    given.ensureItems(row('global', 1)!.blessAddAttr[0]);
    return { roleId: role.id };
  },
  role_give_gift(given) {
    given.ensureItems({ v1: toolFor(ITEM_USE.BOND_GIFT), v2: 1 });
    return { roleId: newPartner(given).id, giftId: toolFor(ITEM_USE.BOND_GIFT) };
  },
  role_awaken_update({ player, ensureItems, savedData }) {
    const partners = allRoles(player).filter(({ isLead }) => !isLead);
    const form = tableRows('awakeBase').find(({ froleID }) => partners.some(({ id }) => id === froleID))!;
    // Takes the awakened form away if the player already has it, so that the same partner can
    // awaken again.
    savedData('roles').list = allRoles(player).filter(({ id }) => id !== form.rroleID);
    ensureItems({ v1: form.needCurrency, v2: 1 });
    return { awakenId: form.awakeID };
  },
  set_battle_array_seat: ({ player }) => ({ roleId: [...seatsOf(player)] }),
  role_god_pray({ player, ensureItems }) {
    const lead = leadOf(player);
    const { rroleID: prayId, needCurrency } = tableRows('awakeBase').find(
      ({ froleID }) => froleID === lead.id,
    )!;
    // Leaves only the lead's own id, so that the form to pray for is not yet owned.
    // `set_god_pray_skill` does the opposite and adds the form, because its skill can then be
    // chosen.
    lead.allPray = [lead.id];
    ensureItems({ v1: needCurrency, v2: 1 });
    return { prayId };
  },
  set_god_pray_skill({ player }) {
    const lead = leadOf(player);
    const { rroleID: form } = tableRows('awakeBase').find(({ froleID }) => froleID === lead.id)!;
    lead.allPray = [lead.id, form];
    return { skillId: [row('godprayBase', form)!.blessSkillId, EMPTY, EMPTY] };
  },
  delete_favor_task_flag: (given) => favour(given, true),
  submit_role_favor_task: (given) => favour(given, true),
  get_favor_task_reward: (given) => favour(given, false),
  unlock_engagement_info({ player, savedData }) {
    const [{ dateId, roleId, unlockTarget }] = tableRows('date');
    savedData('dates').unlocked = [];
    // Sets the favour level that the first unlock target asks for, after the list of unlocked
    // dates was emptied.
    roleOf(player, roleId).favorLvl = unlockTarget[0].v3;
    return { engageId: dateId };
  },
  pass_engagement_story_stage: (given) => date(given, isBranch),
  pass_engagement_reward_stage: (given) => date(given, ({ type }) => type === DATE_STAGE.BOX),
  reset_engagement_stage({ ensureItems, prepareAndRun }) {
    ensureItems({ v1: LEAVES, v2: 100 });
    // The stage has to be passed before the date can be reset, so that request runs first and its
    // fields are reused.
    return prepareAndRun('pass_engagement_story_stage');
  },

  start_map_pick_item({ world, player, savedData }) {
    enterMap(world, player, mapKey(MAP_TYPE.WORLD, STAGED_PICK.mapId), null);
    // Forgets today's picks, so that earlier rounds do not use up what the player may pick.
    savedData('picking').today = {};
    return { posId: pickItems(world, STAGED_PICK.mapId).find(({ remain }) => remain > 0)!.posId };
  },
  once_map_pick_item({ savedData, prepareAndRun }) {
    const begun = prepareAndRun('start_map_pick_item');
    // Time 0 lies far in the past, so the picking that has just begun counts as long under way.
    savedData('pick').since = 0;
    return begun;
  },
  new_player_guide_special_opt({ savedData }) {
    update(savedData('guide'), { isPupil: true, main: 3, step: 1, hasPicked: false });
    return { opt: STAGED_PICK.opt };
  },
  random_event_opt({ world, savedData }) {
    const [{ eventId, taskId }] = tableRows('randomTask');
    // The end is taken from the present clock in each round, because a whole day may pass between
    // rounds.
    const ends = { taskEndTime: 0, eventEndTime: world.clock.now + HOUR };
    savedData('randomEvents').running = { [eventId]: { eventId, taskId, status: 0, ...ends, choice: 0 } };
    return { eventId };
  },
  submit_random_event_task: ({ prepareAndRun }) => ({ ...prepareAndRun('random_event_opt'), choice: 1 }),
  // Builds on both requests before it: the event is opened, then its task is submitted with choice
  // 1.
  get_random_event_reward: ({ prepareAndRun }) => prepareAndRun('submit_random_event_task'),
};
