import type { Pair } from '../Pair';
import type { RewardColumns } from './recharge';

declare module '../tables' {
  interface Tables {
    /** Gift for a player's first payment. The table has one row. */
    rechargeFirst: RewardColumns & {
      id: number;
      /** Additional items for players who are in a family. */
      familyBonus: Pair[];
    };
  }
}
