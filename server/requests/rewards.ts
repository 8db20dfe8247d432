/*
 * Puts a player into the state just before a claim, a purchase or the use of an item: the
 * condition met, the reward unclaimed, the clothes not yet owned, the price in the bag. Where an
 * information request is needed, it runs first and its saved data is changed afterwards, because
 * in the other order it could undo the preparation. Game tables supply many of the ids to ask for,
 * from the first row or the first that fits. The sign-in requests share one reset, and the extra
 * sign-in builds on a completed ordinary one.
 */
import { update } from '#proto/fields';
import { GROW_PLAN_PRODUCT, LEVEL_REWARD, SPECIAL_DAY } from '#rules/activity';
import { OFFER } from '#rules/clothStore';
import { CO_TYPE } from '#rules/collection';
import { dayOf } from '#rules/day';
import { HEAD_KIND } from '#rules/head';
import { KIND, kindOf, LEAVES, VIP_EXPERIENCE } from '#rules/item';
import { ITEM_USE } from '#rules/itemUse';
import { ACTIVITY, DAILY_PAYMENT } from '#rules/rechargeActivity';
import { TASK_STATE } from '#rules/task';
import { profile } from '../account';
import { piecesOfSuit } from '../clothes';
import { tableRows } from '../core/tables';
import { deliver } from '../recharge';
import type { Preparations, Situation } from './Situation';

/** Id of the badge series that counts the player's level. */
const LEVEL_BADGES = 2;

/**
 * Finds the first item with this use. There must be one, or reading `itemId` throws.
 */
export const toolFor = (use: number) => tableRows('itemBag').find(({ event }) => event === use)!.itemId;

/** Resets the daily sign-in, so that the player can sign in today. */
function resetSignIn({ savedData, runRequest }: Situation): void {
  runRequest('get_sign_in_reward_status');
  update(savedData('signIn'), { lastDay: 0, count: 0, milestones: [] });
}

/**
 * Functions that prepare a player for requests that claim rewards, buy, make clothes or use items. Each returns fields
 * that the server will accept.
 */
export const rewards: Preparations = {
  user_sign_in(given) {
    resetSignIn(given);
    return {};
  },
  user_add_sign({ ensureItems, prepareAndRun }) {
    // Signs in for real, so that today's ordinary sign-in is already used when the extra one is
    // asked for.
    prepareAndRun('user_sign_in');
    ensureItems({ v1: LEAVES, v2: 100 });
    return {};
  },
  get_user_days_sign_reward(given) {
    resetSignIn(given);
    // The reset has left the count at 0 and no milestone claimed; the count now lies exactly on
    // the first rewarded day.
    given.savedData('signIn').count = SPECIAL_DAY[0];
    return { days: SPECIAL_DAY[0] };
  },
  get_daily_strength_reward({ savedData }) {
    savedData('staminaClaims').daily = 0;
    return {};
  },
  get_level_activity_reward({ savedData }) {
    savedData('levelRewards').normal = 0;
    return { index: 1, type: LEVEL_REWARD.NORMAL };
  },
  get_grow_plan_reward({ world, player, savedData }) {
    // Delivers the plan as a paid product. Clearing the claims afterwards opens the first reward
    // even if the player had taken it before.
    deliver(world, player, GROW_PLAN_PRODUCT);
    savedData('levelRewards').plan = 0;
    return { id: 1 };
  },
  get_first_recharge_gift({ savedData }) {
    update(savedData('firstRecharge'), { buyStatus: 1, rewardStatus: 0 });
    return {};
  },
  get_vip_level_reward({ ensureItems, savedData }) {
    ensureItems({ v1: VIP_EXPERIENCE, v2: 10000 });
    savedData('vipRewards').claimed = [];
    return { vipLevel: 1 };
  },
  get_pay_back_reward({ world, savedData }) {
    // Bought yesterday: if today is day 200, 199 is saved, and the difference of 1 is the day
    // claimed below.
    update(savedData('rebate'), { boughtOn: dayOf(world.clock.now) - 1, claimed: [] });
    return { day: 1 };
  },
  get_activity_gift_pay_reward({ savedData, runRequest }) {
    runRequest('get_activity_gift_bag_info');
    const paid = { accumulatePayCnt: 100, dailySequencePayCnt: DAILY_PAYMENT };
    update(savedData('rechargeActivity').totals, { ...paid, sequencePayStatus: 0 });
    return { type: ACTIVITY.SEQUENCE, giftId: 1 };
  },
  exchange_magic_passwd({ savedData }) {
    savedData('giftCodes').batches = [];
    return { passwd: 'HUAYUAN' };
  },

  get_task_reward({ savedData, runRequest }) {
    runRequest('get_task_info');
    const [taskid] = Object.keys(savedData('tasks').open);
    // The task is declared complete without being carried out. Its key is a string, as object keys
    // are, hence the `Number` below.
    savedData('tasks').open[taskid].state = TASK_STATE.COMPLETE;
    return { taskid: Number(taskid) };
  },
  get_badge_collections_reward({ savedData }) {
    savedData('badges').claimed = {};
    return { badgeId: LEVEL_BADGES };
  },
  get_achievement_collections_reward({ savedData }) {
    // Pairs each achievement with its last need: id 3 with needs 5, 10 and 20 gives {3: 20}. This
    // marks them all as claimed up to the end.
    const all = tableRows('collectAchievement').map((each) => [
      each.achievementId,
      each.achievementNeeds.at(-1),
    ]);
    update(savedData('badges'), { claimed: Object.fromEntries(all), rewardId: 0 });
    return { type: CO_TYPE.BADGE };
  },
  get_collect_suit_reward({ ensureItems, savedData }) {
    const [{ suitsId }] = tableRows('collectSuits');
    ensureItems({ v1: suitsId, v2: 1 });
    savedData('collectedSets').suits = [];
    return { suitId: suitsId };
  },
  get_role_filed_reward({ savedData }) {
    savedData('collectedSets').roles = [];
    return { filedId: tableRows('collectCharactercg')[0].id };
  },

  shop_get_item_info: () => ({ id: tableRows('shop')[0].itemId }),
  shop_buy_item: () => ({ id: tableRows('shop')[0].itemId, num: 1 }),
  common_shop_buy_item({ savedData }) {
    const [{ tabArr }] = tableRows('commonShopID');
    const isTool = ({ itemId }: { itemId: number }) => kindOf(itemId) === KIND.TOOL;
    savedData('commonShop').counts = {};
    return {
      id: tableRows('CommonShopData').find((goods) => tabArr.includes(goods.tab) && isTool(goods))!.id,
      num: 1,
    };
  },
  buy_clothes({ ensureItems, savedData }) {
    const [{ clothId, cost }] = tableRows('clothStore');
    delete savedData('clothes').owned[clothId];
    ensureItems(...cost);
    return { clothesid: [clothId] };
  },
  buy_suit({ player, ensureItems, savedData }) {
    const { clothId, cost } = tableRows('clothStore').find(({ type }) => type === OFFER.SUIT)!;
    // Clothes are owned piece by piece, and the pieces depend on the player's sex, so each one has
    // to go before the suit is bought.
    for (const id of piecesOfSuit(clothId, profile(player).sex)) delete savedData('clothes').owned[id];
    ensureItems(...cost);
    return { suitId: clothId };
  },
  create_tailor_temple_clothes({ ensureItems, savedData }) {
    const [{ clothId, materials }] = tableRows('clothTemple');
    delete savedData('clothes').owned[clothId];
    ensureItems(...materials);
    return { clothesid: clothId };
  },
  buy_head_image_or_frame({ ensureItems, savedData }) {
    // The frame must be one that costs leaves, because only then is `v2` the amount of leaves to
    // grant.
    const frame = tableRows('userHeadFrame').find(({ require }) => require.v1 === HEAD_KIND.LEAVES)!;
    savedData('heads').bought = [];
    ensureItems({ v1: LEAVES, v2: frame.require.v2 });
    return { type: 2, itemId: frame.headId };
  },
  use_gift_bag_item({ ensureItems }) {
    ensureItems({ v1: toolFor(ITEM_USE.GIFT_BOX), v2: 1 });
    return { itemId: toolFor(ITEM_USE.GIFT_BOX), num: 1 };
  },
  use_item_bag_tool({ ensureItems }) {
    ensureItems({ v1: toolFor(ITEM_USE.RAINBOW_WATCH), v2: 1 });
    return { toolId: toolFor(ITEM_USE.RAINBOW_WATCH), toolNum: 1 };
  },
};
