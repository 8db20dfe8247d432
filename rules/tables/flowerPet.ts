import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** The levels of the free pet. Waits are minutes. */
    babyFree: {
      id: number;
      name: string;
      /** The experience at which the level begins. */
      exp: number;
      eatCd: number;
      strokeCd: number;
      eatExp: number;
      strokeExp: number;
      cookieExp: number;
    };
    /** The paid cards. */
    babyPay: {
      id: number;
      name: string;
      /** Minutes. */
      eatCd: number;
      strokeCd: number;
      /** {kind, value} */
      privilege: Pair[];
      privilegeDes: string;
    };
    babyReward: {
      id: number;
      /** 1 to 3 the free pet's levels, 4 to 6 the cards. */
      babyType: number;
      /** 1 feeding, 2 stroking, 3 cookie, 4 daily chest */
      content: number;
      /** {item, count, chance in per cent} */
      reward: Triple[];
    };
  }
}
