import type { RewardColumns } from '#rules/tables/recharge';
import { bySex } from '../account';
import type { Player } from '../core/World';
import { type Item, toItems } from '../item';

/** Why the reward of an offer is not handed over. */
export const NO_REWARD = {
  CLAIMED: 1324000,
  NOT_REACHED: 1324001,
  CLOSED: 1324002,
  UNKNOWN: 1324003,
} as const;

/** What the row holds for this player. */
export const rewardsOf = (player: Player, row: RewardColumns): Item[] =>
  toItems(bySex(player, row.rewardFamale, row.rewardMale));
