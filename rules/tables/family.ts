import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** One record of single values. */
    family: {
      id: number;
      createCost: Pair;
      /** The first and the last emblem, and the same of the boards. */
      badgeType: Pair;
      badgeBase: Pair;
      /** Prices of the three sizes of donations. */
      genDonate: Pair;
      advDonate: Pair;
      specialDonate: Pair;
      /** Contribution and experience for each size of donation. */
      genGain: Pair;
      advGain: Pair;
      specialGain: Pair;
      /** Orders a week. */
      orderNum: number;
      donateNum: number;
      // The activities. Chances are per cent.
      pickTurns: number;
      /** The minutes of a round. */
      pickTime: number;
      /** What everybody on the map gets in a round, and after how many seconds again. */
      pickGain: Pair;
      pickGainTime: number;
      primaryLimit: number;
      advancedLimit: number;
      specialLimit: number;
      /** How many of each fruit one may pick in a round, and what each brings at its end. */
      primaryPick: number;
      advancedPick: number;
      specialPick: number;
      primaryAward: Pair;
      advancedAward: Pair;
      specialAward: Pair;
      pickProb: number;
      answerTurns: number;
      /** The questions of a quiz, the seconds for each, and the pause after it. */
      answerCount: number;
      answerTime: number;
      answerInterval: number;
      answerProb: number;
      /** Reward for a lucky find, with the chances `pickProb` and `answerProb`. */
      luckyFind: Pair;
    };
    /** How a family grows with its level. */
    familyLimit: {
      level: number;
      leaderLimit: number;
      viceLeaderLimit: number;
      elderLimit: number;
      eliteLimit: number;
      memberLimit: number;
      totalLimit: number;
      /** The decoration that comes with the level, 0 for none. */
      building: number;
    };
    /** What each post may do: 1 in the columns of `FamilyAuthority`. */
    familyPosition: {
      positionId: number;
      positionName: string;
      nominate: number;
      approve: number;
      dismiss: number;
      leave: number;
      changeStatement: number;
      changeBadge: number;
      arrangement: number;
      unlock: number;
    };
    familyAlert: { id: number; content: string; remark: string };
  }
  interface GlobalRow {
    creationItem: number;
    creationCost: Pair;
    applyMaxNum: number;
  }
}
