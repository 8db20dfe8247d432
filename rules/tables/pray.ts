import type { Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** The forms of the player's own figure. */
    godprayBase: {
      SkinId: number;
      name: string;
      battleType: number;
      skillId: number[];
      /** 0 for none. */
      blessSkillId: number;
      Identity: number;
      quality: number;
      /** {kind, attribute, amount} */
      skinBuff: Triple[];
      /** The suit that is sold for the form, 0 for none. */
      suitId: number;
      genderId: number;
    };
  }
}
