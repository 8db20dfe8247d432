import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Levels of the free pet. */
    babyFree: {
      id: number;
      name: string;
      /** The experience at which the level begins. */
      exp: number;
      /** Minutes until the pet can be fed again. */
      eatCd: number;
      /** Minutes until the pet can be stroked again. */
      strokeCd: number;
      eatExp: number;
      strokeExp: number;
      cookieExp: number;
    };
    /** Pet cards, which players buy for money. */
    babyPay: {
      id: number;
      name: string;
      /** Minutes until the pet can be fed again. */
      eatCd: number;
      /** Minutes until the pet can be stroked again. */
      strokeCd: number;
      /** {one of `PRIVILEGE`, amount, such as the number of additional friends}. Other kinds have no effect. */
      privilege: Pair[];
      privilegeDes: string;
    };
    /** Rewards that players get from the pet. */
    babyReward: {
      id: number;
      /** Form of the pet: 1 to 3 for the levels of the free pet, 4 to 6 for the cards. */
      babyType: number;
      /** 1 feeding, 2 stroking, 3 cookie, 4 daily chest */
      content: number;
      /** {item, count, chance in per cent} */
      reward: Triple[];
    };
  }
}
