import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    signin: {
      id: number;
      month: number;
      /** Which sign-in of the month earns it. */
      day: number;
      femaleAward: Pair;
      maleAward: Pair;
      /** 1 where holders of a pet card get twice as much. */
      double: number;
    };
    levelReward: {
      id: number;
      levelLimit: number;
      reward: Pair[];
      rewardMale: Pair[];
      /** For holders of the season card. */
      addReward: Pair;
      Stat: string;
    };
    growPlan: { id: number; level: number; reward: Pair };
    newbieChallenge: { dayTime: number; taskId: number[] };
    /** Rewards for points: first a suit, then a fairy sprite. */
    newbieChallengeReward: {
      id: number;
      require: Pair;
      rewardFemale: Pair;
      rewardMale: Pair;
      Stat: string;
    };
  }
  interface GlobalRow {
    RewardTime: string;
    /** Free stamina in each time window. */
    RewardNum: Pair;
    /** Free stamina that can be claimed at any time of the day. */
    AddRewardNum: Pair;
    newbieChallengeTime: Pair;
    sevenDaysSign: Pair[];
    fifteenDaysSign: Pair[];
    twentyfiveDaysSign: Pair[];
    retroactive: Pair;
    signAdd: Pair;
  }
}
