import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    elfEnergy: {
      id: number;
      /** {one of `UNLOCK_BY`, the card or the item, how many} */
      unlock: Triple;
      /** The tasks. */
      currency: number[];
      Stat: string;
    };
    /** Maximum elf energy by player level. */
    userLevel: { userLevel: number; energy: number };
  }
  interface GlobalRow {
    fairyPower: Pair;
    energyCost: Pair;
    buildingFairy: number;
  }
}
