/*
 * Measures each badge series, pays out its steps, and pays the progress prizes that achievement
 * points unlock. Counts are not stored here but computed on demand, from the album's tally or from
 * the player's roles, clothes, areas and stages. What is stored is only how far the player has
 * claimed, and achievement points follow from that. So control runs from a reached count to a
 * claimed step, from there to more points, and from points to the next progress prize.
 */
import { pb } from '#pb';
import { type BadgeRow, CO_TYPE, nextProgressRow, pointsEarned, stepsClaimed } from '#rules/collection';
import { CHAPTERS } from '#rules/stage';
import { bySex, levelOf } from '../account';
import { passedStages } from '../adventure';
import { piecesOwned } from '../clothes';
import { GameError } from '../core/GameError';
import { row, table } from '../core/tables';
import { type Player, playerData, type World } from '../core/World';
import { openedAreas } from '../gardens/areas';
import { give, toItems } from '../item';
import { daysPlayed } from '../playTime';
import { allRoles, roleLevel } from '../role';
import { CLAIMED_BEFORE, NO_SUCH_REWARD, NOT_REACHED } from './refusals';
import { type Counter, chaptersOfStage, counted } from './tally';

/** Largest count that fits into the field `step` of the message. */
const HIGHEST_COUNT = 0xffffffff;

const badges = playerData('badges', () => ({
  /** The last claimed threshold of each badge series, by its id. */
  claimed: {} as Record<number, number>,
  /** Id of the last claimed progress reward. */
  rewardId: 0,
}));

type Measure = (player: Player, world: World) => number;

/**
 * Adapts a lifetime counter of the tally to the signature of a measure.
 */
const totalOf =
  (counter: Counter): Measure =>
  (player) =>
    counted(player, counter);
const partners = (player: Player) => allRoles(player).filter((role) => !role.isLead);

/**
 * How the count of each badge series is computed, by its id. Series 7 and 8 are for parties, which players cannot hold.
 */
const MEASURES: Record<number, Measure> = {
  1: (player, world) => daysPlayed(world, player),
  2: levelOf,
  3: (player) => partners(player).length,
  // The 0 keeps the result sensible for a player without partners, since `Math.max()` of nothing
  // is -Infinity.
  4: (player) => Math.max(0, ...partners(player).map((role) => roleLevel(player, role))),
  // Unlike the two series above, this one includes the lead role.
  5: (player) => allRoles(player).reduce((stars, role) => stars + role.star, 0),
  6: totalOf('gifts'),
  9: piecesOwned,
  10: totalOf('blessings'),
  11: totalOf('clovers'),
  12: totalOf('plantings'),
  13: totalOf('flowers'),
  14: totalOf('products'),
  15: totalOf('orders'),
  16: totalOf('beans'),
  17: totalOf('dew'),
  18: (player) => openedAreas(player).length,
  19: totalOf('familyOrders'),
  20: totalOf('helps'),
  21: (player) => passedStages(player).filter((id) => chaptersOfStage(id) === CHAPTERS.MAIN_STORY).length,
  22: totalOf('trials'),
  23: totalOf('explorations'),
  24: totalOf('gatherings'),
};

const allSeries = () => [...table('collectAchievement').values()];
const prizes = () =>
  [...table('collectReward').values()].filter(({ rewardType }) => rewardType === CO_TYPE.BADGE);

const claimedOf = (player: Player, { achievementId }: BadgeRow) => badges(player).claimed[achievementId] ?? 0;
/**
 * A series without a measure, such as 7 or 8, counts as 0.
 */
const countOf = (world: World, player: Player, { achievementId }: BadgeRow) =>
  MEASURES[achievementId]?.(player, world) ?? 0;

function toMessage(world: World, player: Player, series: BadgeRow): pb.badgeCollect {
  // The cap applies only to the message. Checks for a claim use the full count.
  const step = Math.min(countOf(world, player, series), HIGHEST_COUNT);
  return new pb.badgeCollect({ badgeId: series.achievementId, step, rewardStep: claimedOf(player, series) });
}

export const achievementPoints = (player: Player): number =>
  allSeries().reduce((sum, series) => sum + pointsEarned(series, claimedOf(player, series)), 0);

/** Achievement points that the last progress reward needs. */
export const pointsToCollect = (): number => prizes().at(-1)!.rewardMax;

export function hasClaimableBadge(world: World, player: Player, type: number): boolean {
  return allSeries().some((series) => {
    if (series.achievementType !== type) return false;
    // Once all steps are claimed the index is past the end and `at` returns undefined: with needs
    // [10, 50] and both claimed, `at(2)` finds nothing, so the series has nothing to claim.
    const need = series.achievementNeeds.at(stepsClaimed(series, claimedOf(player, series)));
    return need !== undefined && countOf(world, player, series) >= need;
  });
}

export function hasClaimablePrize(player: Player): boolean {
  const prize = nextProgressRow(prizes(), badges(player).rewardId);
  return prize !== undefined && achievementPoints(player) >= prize.rewardMax;
}

export function badgeState(world: World, player: Player) {
  const badgeList = allSeries().map((series) => toMessage(world, player, series));
  return { badgeList, rewardId: badges(player).rewardId };
}

/** Gives the reward for the next step of a badge series. Each request claims one step, even if more are reached. */
export function claimBadge(world: World, player: Player, badgeId: number) {
  const series = row('collectAchievement', badgeId);
  if (!series) throw new GameError(NO_SUCH_REWARD);
  const step = stepsClaimed(series, claimedOf(player, series));
  // `step` is the index of the next unclaimed step, so it equals the length when none is left.
  // This check must come first, or the next line would compare with undefined, which is never
  // greater, and let the claim through.
  if (step === series.achievementNeeds.length) throw new GameError(CLAIMED_BEFORE);
  if (countOf(world, player, series) < series.achievementNeeds[step]) throw new GameError(NOT_REACHED);
  // Stores the threshold, not the number of steps: with needs [10, 50], the first claim stores 10
  // and the second 50. It must be set before the action is emitted and the reply is built, as both
  // read it.
  badges(player).claimed[badgeId] = series.achievementNeeds[step];
  // The reward lists run parallel to `achievementNeeds`, so the same index picks the reward.
  const rewards = bySex(player, series.achi_f_Reward, series.achi_m_Reward);
  const rewardInfo = give(world, player, toItems([rewards[step]]));
  // Leads to the chronicle entry for badges and to a fresh check of the progress red point.
  world.emitAction(player, 'claim badge', badgeId);
  return { rewardInfo, badgeInfo: toMessage(world, player, series) };
}

export function claimPrize(world: World, player: Player, kind: number) {
  if (kind !== CO_TYPE.BADGE) throw new GameError(NO_SUCH_REWARD);
  const prize = nextProgressRow(prizes(), badges(player).rewardId);
  if (!prize) throw new GameError(CLAIMED_BEFORE);
  // Also false when no prize is left, so that case is refused above with its own code.
  if (!hasClaimablePrize(player)) throw new GameError(NOT_REACHED);
  // Moves on by one prize. Prizes are therefore claimed one at a time, even if the points suffice
  // for several.
  badges(player).rewardId = prize.rewardId;
  const rewardInfo = give(world, player, toItems(bySex(player, prize.f_reward, prize.m_reward)));
  return { rewardInfo, rewardId: prize.rewardId };
}
