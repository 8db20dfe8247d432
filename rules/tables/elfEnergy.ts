import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Orbs that store elf energy. */
    elfEnergy: {
      id: number;
      /** Condition that unlocks the orb: {one of `UNLOCK_BY`, lowest pet card or item id, item count}. */
      unlock: Triple;
      /** Ids of the tasks that unlock the orb. Empty if it has another condition. */
      currency: number[];
      Stat: string;
    };
    /** Maximum energy of each orb, by player level. */
    userLevel: { userLevel: number; energy: number };
  }
  interface GlobalRow {
    /** {always 1, seconds until an orb gains one point of energy} */
    fairyPower: Pair;
    /** Price of one point of energy: {currency, amount}. */
    energyCost: Pair;
    // Not used:
    buildingFairy: number;
  }
}
