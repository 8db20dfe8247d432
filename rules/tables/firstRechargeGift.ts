import type { Pair } from '../Pair';
import type { RewardColumns } from './recharge';

declare module '../tables' {
  interface Tables {
    /** Its one row is the gift for the first recharge. */
    rechargeFirst: RewardColumns & {
      id: number;
      /** What members of a family get besides. */
      familyBonus: Pair[];
    };
  }
}
