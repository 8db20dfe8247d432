import type { RewardColumns } from './recharge';

declare module '../tables' {
  interface Tables {
    /** Steps of the recharge activities, each with a reward. */
    rechargeActivity: RewardColumns & {
      id: number;
      /** One of `ACTIVITY` in `rules/rechargeActivity.ts`. */
      type: number;
      /** Number of the step in its activity, from 1. In the activity `SEQUENCE`, it is the day. */
      packageID: number;
      /** Yuan that the player must pay for the reward. In the activity `SPEND`, leaves that the player must spend. */
      cost: number;
      /**
       * Start in local time. Only the dates of an activity's first step count. The server moves them to the current
       * fortnight.
       */
      openDate: string;
      /** End in local time. If it is before the start, the activity is closed for good. */
      closeDate: string;
      Stat: string;
    };
  }
}
