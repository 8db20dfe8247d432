import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Rewards for signing in. */
    signin: {
      /** The month times 100, plus `day`. */
      id: number;
      month: number;
      /** Number of the sign-in in its month, from 1. It is not the date. */
      day: number;
      femaleAward: Pair;
      maleAward: Pair;
      /** 1 if players with a pet card get the double amount. */
      double: number;
    };
    /** Rewards for reaching a player level. */
    levelReward: {
      id: number;
      /** Player level that earns the reward. */
      levelLimit: number;
      /** Reward for female players. */
      reward: Pair[];
      rewardMale: Pair[];
      /** Extra reward for players with a season or year card. */
      addReward: Pair;
      Stat: string;
    };
    /** Rewards of the growth plan (a product for money), each for a player level. */
    growPlan: { id: number; level: number; reward: Pair };
    /** Ids of the tasks for each day of the seven-day challenge. */
    newbieChallenge: { dayTime: number; taskId: number[] };
    /** Rewards for points in the seven-day challenge. */
    newbieChallengeReward: {
      id: number;
      /** {item id of the points, number of points} */
      require: Pair;
      rewardFemale: Pair;
      rewardMale: Pair;
      Stat: string;
    };
  }
  interface GlobalRow {
    /** Times of day at which players can claim free stamina: "12:00_15:00/18:00_21:00". */
    RewardTime: string;
    /** Free stamina for each time window in `RewardTime`. */
    RewardNum: Pair;
    /** Free stamina that players can claim once a day at any time. */
    AddRewardNum: Pair;
    /**
     * Days of the seven-day challenge, counted from 1: {day on which progress stops counting, day on which rewards can
     * no longer be claimed}. Both happen at the start of the day.
     */
    newbieChallengeTime: Pair;
    /** Extra reward for 7 sign-ins in a month. */
    sevenDaysSign: Pair[];
    /** Extra reward for 15 sign-ins in a month. */
    fifteenDaysSign: Pair[];
    /** Extra reward for 25 sign-ins in a month. */
    twentyfiveDaysSign: Pair[];
    /**
     * Cost of a sign-in for a missed day: {id of the item that pays for it, price in leaves for players without this
     * item}.
     */
    retroactive: Pair;
    /**
     * Price in leaves of further sign-ins for missed days: {leaves added for each one already bought in the month,
     * highest price}.
     */
    signAdd: Pair;
  }
}
