import type { Triple } from '../Pair';

declare module '../tables' {
  interface GlobalRow {
    /** Number of times a day that a player can collect fairy beans in homes of friends. */
    friendPickLimit: number;
    /** Number of times a day that a player can speed up production in homes of friends. */
    friendSpeedLimit: number;
    /** Coins for speeding up production in a friend's home: {item id, count, maximum count per day}. */
    friendSpeedupCoin: Triple;
    /** Coins for liking a home: {item id, count, maximum count per day}. */
    friendPraiseCoin: Triple;
    // Not used:
    friendSpeedupLimit: number;
    friendPickVip: number;
    speedLimit: number;
    pasSpeedLimit: number;
    praiseLimit: number;
    weedsDegree: number;
  }
}
