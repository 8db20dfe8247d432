import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Series of badges. Each list has an entry for each of their steps. */
    collectAchievement: {
      achievementId: number;
      achievementType: number;
      achievementTitle: string;
      /** Text in which "#" is replaced with the threshold of the step. */
      achievementDes: string;
      achievementNeeds: number[];
      achievementPoint: number[];
      achi_f_Reward: Pair[];
      achi_m_Reward: Pair[];
    };
    /** Rewards for achievement points. */
    collectReward: {
      rewardId: number;
      rewardType: number;
      rewardMax: number;
      f_reward: Pair[];
      m_reward: Pair[];
    };
    collectCharactercg: {
      id: number;
      cgTitle: string;
      characerID: number[];
      /** {attribute, bonus} for the player's own figure */
      cgReward: Pair[];
    };
    collectSuits: {
      suitsId: number;
      name: string;
      itemReward: Pair[];
      /** Where the suit is to be had: words, a slash and a module-open id. Empty where there is no way. */
      channelType: string;
    };
    collectChronicle: {
      chronicleId: number;
      chronicleType: number;
      needType: string;
      chronicleContent: string;
    };
    collectWeekly: { weeklyId: number; weeklyContent: string };
    flowerWiki: {
      id: number;
      name: string;
      /** Minutes. */
      time: number;
      flowerLanguage: string;
      growthArea: number;
      weather: string;
      source: string;
      flowerDes: string;
      /** The material that it yields. */
      production: number;
    };
  }
}
