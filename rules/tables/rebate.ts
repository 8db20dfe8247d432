import type { RewardColumns } from './recharge';

declare module '../tables' {
  interface Tables {
    /** Rewards of the rebate pack: one row for the purchase, and one for each of the two days after it. */
    rechargeRebate: RewardColumns & {
      id: number;
      desc: string;
      /** Id of the main reward, a suit or a fairy sprite. The player gets it in addition to the other rewards. */
      showpiece: number;
    };
  }
}
