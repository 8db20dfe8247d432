import type { Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Levels of a player's love points. */
    friendLevel: {
      friendLevel: number;
      /** Number of love points at which the level begins. */
      friendNum: number;
      // Not used:
      pickCoin: number;
      speedTime: number;
      pickProbability: number;
    };
    /** Levels of a player's beauty points. `beautifulNum` is the number of points at which a level begins. */
    beautifulLevel: { beautiLevel: number; beautifulNum: number };
  }
  interface GlobalRow {
    /** Maximum number of friends. Pet cards allow more. */
    friendNumLimit: number;
    /** Stamina in each gift from a friend. */
    friendPower: number;
    /** Number of gifts from friends that a player can claim each day. */
    friendGetLimit: number;
    /** Maximum number of players that a player can block. */
    blacklistNum: number;
    // Not used:
    friendCoin: number;
    friendGiveLimit: number;
    friendGivePower: Triple;
  }
}
