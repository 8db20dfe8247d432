import type { Pair, Triple } from '../Pair';

/** Attributes of roles and monsters: {one of `ATTRIBUTES`, value at level 1, increase with each level}. */
export interface GrowthColumns {
  hpBasicAdd: Triple;
  atkBasicAdd: Triple;
  defBasicAdd: Triple;
  hitBasicAdd: Triple;
  dodBasicAdd: Triple;
  critBasicAdd: Triple;
  resiBasicAdd: Triple;
}

declare module '../tables' {
  interface Tables {
    /** The roles and their forms. */
    characterId: GrowthColumns & {
      characterId: number;
      name: string;
      roleDesc: string;
      /** Element: 1 fire, 2 water, 3 wind, 4 light, 5 dark moon */
      Identity: number;
      quality: number;
      /** Icon beside the name: 1 attack, 2 defence, 3 support. It has no effect in battles. */
      battleType: number;
      /** Ids of the normal skill and the anger skill. */
      skillId: number[];
      /** Id of the base role, which all forms of one character share. */
      mutexId: number;
      /** 1 if the large figure is animated. */
      isAni: number;
      /** 1 if the figure is mirrored on result screens. */
      showNpc: number;
      /** Kind of gift that the role likes: a `valueType` of `itemBag`. 0 for none. */
      hobbyType: number;
      /** Id of the gift that the role likes best, 0 for none. */
      hobbyItem: number;
      /**
       * One entry for each favour level: {favour at which the level is full, id of its first favour task, number of its
       * favour tasks}.
       */
      relationShip: Triple[];
    };
    /** Levels of players and roles. `expneed` is the experience from the start of a level to the next one. */
    characterLevel: { characterLevel: number; expneed: number };
    /**
     * Bonuses for a role's stars. Each of the columns `star1Add` to `star10Add` lists all special effects that a role
     * has with this number of stars: {1 points or 2 per cent, one of `ATTRIBUTES`, amount}.
     */
    characterStar: {
      characterId: number;
      /** Attributes in per cent of their basic value, for 0 stars, 1 star and so on. */
      starAdd: number[];
      star1Add: Triple[];
      star2Add: Triple[];
      star3Add: Triple[];
      star4Add: Triple[];
      star5Add: Triple[];
      star6Add: Triple[];
      star7Add: Triple[];
      star8Add: Triple[];
      star9Add: Triple[];
      star10Add: Triple[];
      star1Desc: string;
      star2Desc: string;
      star3Desc: string;
      star4Desc: string;
      star5Desc: string;
      star6Desc: string;
      star7Desc: string;
      star8Desc: string;
      star9Desc: string;
      star10Desc: string;
      maxStarLevel: number;
    };
    /** Cost of each star. */
    characterStarNeed: {
      id: number;
      /** Element of the roles for which the cost applies, as in `Identity`. */
      countryId: number;
      /** Number of the star, from 1. Rows with 0 have no effect. */
      star: number;
      /** Lowest level at which a role can get the star. */
      levelLimit: number;
      starNeed: Pair;
    };
    /**
     * Blessings, which raise attributes in five stages. In each stage, `stage…Limit` contains the highest bonus of each
     * attribute. `stage…Add` is the {lowest, highest} bonus from one blessing. `stage…Special` is the bonus for
     * reaching the stage: {one of `ATTRIBUTES`, amount}.
     */
    characterBless: {
      characterId: number;
      /** Attributes that the blessings raise, as in `ATTRIBUTES`. The `stage…` lists have the same order. */
      type: number[];
      stage1Limit: number[];
      stage2Limit: number[];
      stage3Limit: number[];
      stage4Limit: number[];
      stage5Limit: number[];
      stage1Add: Pair[];
      stage2Add: Pair[];
      stage3Add: Pair[];
      stage4Add: Pair[];
      stage5Add: Pair[];
      stage2Special: Pair;
      stage3Special: Pair;
      stage4Special: Pair;
      stage5Special: Pair;
    };
    /** Facts about a role that the player can read once its favour has reached `typeNum`. */
    characterHobby: {
      id: number;
      characterId: number;
      typeNum: number;
      desc: string;
      // Not used:
      type: number;
    };
    characterVoice: { voiceId: number; characterId: number; oggId: string; voiceText: string };
    /** Forms that roles get when they are awakened. */
    awakeBase: {
      awakeID: number;
      /** Id of the fairy sprite that the form costs. */
      needCurrency: number;
      /** Id of the role that can get the form. */
      froleID: number;
      /** Id of the form. For the player's own figure, it is a prayer form. */
      rroleID: number;
      /** Conditions for the form: {1, level of the role} or {2, favour of the role}. */
      awakenCondition: Pair[];
    };
    /** Not used. */
    awakeStrengthen: {
      awakeID: number;
      needGold: number[];
      needCurrency: Pair[];
      hpUp: Pair[];
      atkUp: Pair[];
      DefUp: Pair[];
      SpeUp: Pair[];
    };
  }
  interface GlobalRow {
    /** Price of one blessing, for each blessing stage. */
    blessCostItem: Pair[];
    /** Price of the next blessing stage, for each stage. */
    blessAddAttr: Pair[];
    // The columns `combat…Coeff` are the weights of the attributes in a role's strength, in per cent.
    combatHpCoeff: number;
    combatActCoeff: number;
    combatDefCoeff: number;
    combathitCoeff: number;
    combatDodgeCoeff: number;
    combatCritCoeff: number;
    combatOpposeCritCoeff: number;
    /** Attack that reaches the standard line in the diagram of a role's attributes. */
    standardAttack: number;
    /** Defence that reaches the standard line in the diagram of a role's attributes. */
    standardDefense: number;
    /** Hit points that reach the standard line in the diagram of a role's attributes. */
    standardHealth: number;
  }
}
