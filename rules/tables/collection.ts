import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Series of badges. Each list has one entry for each badge of the series. */
    collectAchievement: {
      achievementId: number;
      /** 1 role, 2 management, 3 adventure */
      achievementType: number;
      achievementTitle: string;
      /** Text in which "#" is replaced with the threshold of the badge. */
      achievementDes: string;
      /** Thresholds: the counts at which the player gets each badge. */
      achievementNeeds: number[];
      achievementPoint: number[];
      achi_f_Reward: Pair[];
      achi_m_Reward: Pair[];
    };
    /** Rewards for achievement points. */
    collectReward: {
      rewardId: number;
      /** One of `CO_TYPE`. */
      rewardType: number;
      /** Number of achievement points that earns the reward. */
      rewardMax: number;
      f_reward: Pair[];
      m_reward: Pair[];
    };
    /** Sets of roles. A complete set gives a reward. */
    collectCharactercg: {
      id: number;
      cgTitle: string;
      /** Ids of the roles in the set. */
      characerID: number[];
      /** Bonuses for the player's own figure: {one of `ATTRIBUTES`, amount}. */
      cgReward: Pair[];
    };
    /** Suits in the album. */
    collectSuits: {
      suitsId: number;
      name: string;
      /** Reward for a complete suit. */
      itemReward: Pair[];
      /** Way to get the suit: a text, a slash and an id in `moduleOpen`. Empty if there is none. */
      channelType: string;
    };
    /** Events in the player's chronicle. */
    collectChronicle: {
      chronicleId: number;
      /** Number of the tab that lists the event. */
      chronicleType: number;
      /** Text that is shown until the event has happened. */
      needType: string;
      /** Text with markers such as #time#, which are replaced. */
      chronicleContent: string;
    };
    /** Sentences of the weekly report. Markers such as #beans# are replaced. */
    collectWeekly: { weeklyId: number; weeklyContent: string };
    /** Pages of the flower encyclopedia. */
    flowerWiki: {
      id: number;
      name: string;
      /**
       * Growing time in minutes. It repeats the sum of `growUp` in `flowerPlant`. So does `timeS` in
       * `manageBuildingFormula`: change all three together.
       */
      time: number;
      flowerLanguage: string;
      /** 1 in soil, other values in water */
      growthArea: number;
      weather: string;
      source: string;
      flowerDes: string;
      /** Id of the material that the flower yields. */
      production: number;
    };
  }
}
