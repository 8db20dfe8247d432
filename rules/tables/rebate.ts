import type { RewardColumns } from './recharge';

declare module '../tables' {
  interface Tables {
    rechargeRebate: RewardColumns & {
      id: number;
      desc: string;
      /** A suit or a fairy, one of which comes with the day's rewards. */
      showpiece: number;
    };
  }
}
