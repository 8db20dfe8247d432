import type { Triple } from '../Pair';

declare module '../tables' {
  interface GlobalRow {
    friendPickLimit: number;
    friendSpeedLimit: number;
    friendSpeedupLimit: number;
    friendPickVip: number;
    speedLimit: number;
    pasSpeedLimit: number;
    praiseLimit: number;
    friendSpeedupCoin: Triple;
    friendPraiseCoin: Triple;
    weedsDegree: number;
  }
}
