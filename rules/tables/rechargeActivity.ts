import type { RewardColumns } from './recharge';

declare module '../tables' {
  interface Tables {
    rechargeActivity: RewardColumns & {
      id: number;
      type: number;
      packageID: number;
      /** Yuan, or leaves spent. */
      cost: number;
      openDate: string;
      closeDate: string;
      Stat: string;
    };
  }
}
