import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Settings for families. The table has one row. */
    family: {
      id: number;
      createCost: Pair;
      /** Ids of the first and last emblem. */
      badgeType: Pair;
      /** Ids of the first and last board behind the emblem. */
      badgeBase: Pair;
      /** Price of a basic donation. */
      genDonate: Pair;
      /** Price of an advanced donation. */
      advDonate: Pair;
      /** Price of a special donation. */
      specialDonate: Pair;
      /** Gain from a basic donation: {contribution for the player, experience for the building}. */
      genGain: Pair;
      /** Gain from an advanced donation, like `genGain`. */
      advGain: Pair;
      /** Gain from a special donation, like `genGain`. */
      specialGain: Pair;
      /** Maximum number of orders that a family can finish in a week. Each player has the same limit. */
      orderNum: number;
      /** Number of donations that each player can make a day. VIP levels allow more. */
      donateNum: number;
      /** Number of times that fruits can be picked on a picking day. Each time has three rounds. */
      pickTurns: number;
      /** Length of a picking round in minutes. */
      pickTime: number;
      /** Item that players on the family's map get again and again during a picking round. */
      pickGain: Pair;
      /** Seconds between two `pickGain` items. */
      pickGainTime: number;
      /** Maximum number of primary fruits that a player can pick in a round. */
      primaryPick: number;
      /** Maximum number of advanced fruits that a player can pick in a round. */
      advancedPick: number;
      /** Maximum number of special fruits that a player can pick in a round. */
      specialPick: number;
      /** Reward for each primary fruit at the end of the round. */
      primaryAward: Pair;
      /** Reward for each advanced fruit at the end of the round. */
      advancedAward: Pair;
      /** Reward for each special fruit at the end of the round. */
      specialAward: Pair;
      /** Chance in per cent that a player who picks a fruit also gets `luckyFind`. */
      pickProb: number;
      /** Number of quizzes on a quiz day. */
      answerTurns: number;
      /** Number of questions in a quiz. */
      answerCount: number;
      /** Seconds for answering a question. */
      answerTime: number;
      /** Seconds between the end of a question and the next question. */
      answerInterval: number;
      /** Chance in per cent that a player who answers wrong gets `luckyFind`. */
      answerProb: number;
      /** Item that players can get by chance in the activities of their family. */
      luckyFind: Pair;
      // Not used:
      primaryLimit: number;
      advancedLimit: number;
      specialLimit: number;
    };
    /** Limits for a family at each level of its tree: the number of members in each post, and in all posts. */
    familyLimit: {
      level: number;
      viceLeaderLimit: number;
      elderLimit: number;
      eliteLimit: number;
      /** Maximum number of members in all posts together. */
      totalLimit: number;
      /** Id of the decoration that comes with the level, 0 for none. */
      building: number;
      // Not used:
      leaderLimit: number;
      memberLimit: number;
    };
    /** Rights of each post. Each column from `nominate` to `unlock` is 1 if the post has this right. */
    familyPosition: {
      /** One of `FamlyPost`. */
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
    /** Notices in the family's chat. Each "para" in `content` is replaced, for example with a name. */
    familyAlert: { id: number; content: string; remark: string };
  }
  interface GlobalRow {
    // Not used:
    creationItem: number;
    creationCost: Pair;
    applyMaxNum: number;
  }
}
