import type { Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Prayer forms: the forms of the player's own figure. */
    godprayBase: {
      SkinId: number;
      name: string;
      /** Icon beside the name: 1 attack, 2 defence, 3 support. It has no effect in battles. */
      battleType: number;
      /** Ids of the normal skill and the anger skill. */
      skillId: number[];
      /** Id of the prayer that the form unlocks, 0 for none. */
      blessSkillId: number;
      /** Element: 1 fire, 2 water, 3 wind, 4 light, 5 dark moon */
      Identity: number;
      quality: number;
      /**
       * Bonuses for the player's own figure, also while it wears another form: {1 points or 2 per cent, one of
       * `ATTRIBUTES`, amount}.
       */
      skinBuff: Triple[];
      /** Id of the suit that players with this form can buy, 0 for none. */
      suitId: number;
      /** 1 female, 2 male */
      genderId: number;
    };
  }
}
