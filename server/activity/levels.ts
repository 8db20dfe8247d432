/*
 * Gives the rewards for reaching levels, and those of the purchased growth plan. Each claim is
 * kept as a bit at the row's position in its table, and both the request handlers and the red
 * points read these bits. A request names a reward by its position, counted from 1. It must pass
 * the checks for level, earlier claims and ownership before its bits are set and the items are
 * given.
 */
import { ACTIVITY, GROW_PLAN_PRODUCT, LEVEL_REWARD, RED_POINT } from '#rules/activity';
import { PetCard } from '#rules/flowerPet';
import { bySex, levelOf } from '../account';
import { handlers } from '../core/feature';
import { GameError, REFUSED } from '../core/GameError';
import { table } from '../core/tables';
import { type Player, playerData, type World } from '../core/World';
import { checkEventOn, isEventOn } from '../eventWindow';
import { petCard } from '../flowerPet';
import { give, toItems } from '../item';
import { timesBought } from '../recharge';
import { redPoint } from '../redPoint';

const { NORMAL, CARD } = LEVEL_REWARD;

/**
 * Saved bits refer to positions in this list, so a row inserted or moved would attach old claims
 * to other rewards.
 */
const levelRows = () => [...table('levelReward').values()];
const planRows = () => [...table('growPlan').values()];

/**
 * Claimed rewards, as one bit for each table row: for levels (`normal`), the extra ones for owners of a season card
 * (`card`), and those of the growth plan (`plan`).
 */
const claimed = playerData('levelRewards', () => ({ normal: 0, card: 0, plan: 0 }));
/**
 * Positions must stay below 32: the shift wraps around, so position 32 would share the bit of
 * position 0.
 */
const bitOf = (position: number) => 1 << position;

/** The year card includes the benefits of the season card. */
const hasSeasonCard = (world: World, player: Player) => petCard(world, player) >= PetCard.SEASON;
const hasPlan = (player: Player) => timesBought(player, GROW_PLAN_PRODUCT) > 0;

function checkClaim(player: Player, level: number, isClaimed: boolean): void {
  if (levelOf(player) < level) throw new GameError(REFUSED.AS_TOLD, '等级还不够');
  if (isClaimed) throw new GameError(REFUSED.AS_TOLD, '奖励已经领取过了');
}

/** Whether the player has reached a level whose reward is not claimed yet. */
function hasClaimableLevel(player: Player, levels: number[], claimedBits: number): boolean {
  const reached = levelOf(player);
  return levels.some((level, position) => level <= reached && !(claimedBits & bitOf(position)));
}

redPoint(RED_POINT.LEVELS, (world, player) => {
  const { normal, card } = claimed(player);
  const levels = levelRows().map(({ levelLimit }) => levelLimit);
  // With a season card a level is done only when both its rewards are claimed. For `normal` 3 and
  // `card` 2 the result is 2, so the first level still counts as open.
  return (
    isEventOn(ACTIVITY.LEVELS) &&
    hasClaimableLevel(player, levels, hasSeasonCard(world, player) ? normal & card : normal)
  );
});
redPoint(RED_POINT.GROW_PLAN, (_world, player) => {
  const levels = planRows().map(({ level }) => level);
  return (
    isEventOn(ACTIVITY.GROW_PLAN) &&
    hasPlan(player) &&
    hasClaimableLevel(player, levels, claimed(player).plan)
  );
});

/** Requests for the level rewards, and for those of the growth plan, which players buy. */
export const levelHandlers = handlers({
  get_level_activity_status: (world, player) => ({
    flag: claimed(player).normal,
    flag2: claimed(player).card,
    isQuarter: Number(hasSeasonCard(world, player)),
  }),
  get_level_activity_reward(world, player, { index, type }) {
    checkEventOn(ACTIVITY.LEVELS);
    const level = levelRows()[index - 1];
    // An `index` of 0 or past the end finds no row and is refused.
    if (!level || ![NORMAL, CARD, NORMAL | CARD].includes(type)) throw new GameError(REFUSED.UNKNOWN);
    const kept = claimed(player);
    const normal = type & NORMAL ? bitOf(index - 1) : 0;
    const card = type & CARD ? bitOf(index - 1) : 0;
    // A request for both rewards is refused as a whole when either one is already claimed.
    checkClaim(player, level.levelLimit, Boolean(kept.normal & normal || kept.card & card));
    if (card && !hasSeasonCard(world, player)) throw new GameError(REFUSED.AS_TOLD, '需要Mossel季卡或年卡');
    // Set only after all checks, so a refused request changes nothing.
    kept.normal |= normal;
    kept.card |= card;
    const forAll = bySex(player, level.reward, level.rewardMale);
    const reward = toItems([...(normal ? forAll : []), ...(card ? [level.addReward] : [])]);
    return { reward: give(world, player, reward) };
  },
  get_grow_plan_info: (_world, player) => ({
    hasGrowPlan: Number(hasPlan(player)),
    rewardStatus: claimed(player).plan,
  }),
  get_grow_plan_reward(world, player, { id }) {
    checkEventOn(ACTIVITY.GROW_PLAN);
    const step = planRows()[id - 1];
    if (!step) throw new GameError(REFUSED.UNKNOWN);
    if (!hasPlan(player)) throw new GameError(REFUSED.AS_TOLD, '还没有购买成长计划');
    // Step 1 uses bit 0, so with `plan` at 1 another request for step 1 is refused, while step 2
    // still counts as unclaimed.
    checkClaim(player, step.level, Boolean(claimed(player).plan & bitOf(id - 1)));
    claimed(player).plan |= bitOf(id - 1);
    const [item] = give(world, player, toItems([step.reward]));
    return { item };
  },
});
