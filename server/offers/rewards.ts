import type { RewardColumns } from '#rules/tables/recharge';
import { bySex } from '../account';
import type { Player } from '../core/World';
import { type Item, toItems } from '../item';

/** Error codes for rewards that cannot be claimed. */
export const NO_REWARD = {
  CLAIMED: 1324000,
  NOT_REACHED: 1324001,
  CLOSED: 1324002,
  UNKNOWN: 1324003,
} as const;

/** The row's reward for the player's sex. */
export const rewardsOf = (player: Player, row: RewardColumns): Item[] =>
  toItems(bySex(player, row.rewardFamale, row.rewardMale));
