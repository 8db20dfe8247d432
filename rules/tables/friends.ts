import type { Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    friendLevel: {
      friendLevel: number;
      friendNum: number;
      pickCoin: number;
      speedTime: number;
      pickProbability: number;
    };
    beautifulLevel: { beautiLevel: number; beautifulNum: number };
  }
  interface GlobalRow {
    friendNumLimit: number;
    friendPower: number;
    friendCoin: number;
    friendGiveLimit: number;
    friendGetLimit: number;
    friendGivePower: Triple;
    blacklistNum: number;
  }
}
