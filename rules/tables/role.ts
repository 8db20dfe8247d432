import type { Pair, Triple } from '../Pair';

/** Attributes of roles and monsters: {id, value at level 1, increase with each level}. */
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
      Identity: number;
      quality: number;
      battleType: number;
      skillId: number[];
      /** Shared by all forms of one character: the id of its base role. */
      mutexId: number;
      /** 1 when the large figure is a skeleton. */
      isAni: number;
      /** 1 if the figure is mirrored on the screen with battle results. */
      showNpc: number;
      hobbyType: number;
      hobbyItem: number;
      /** By favour level: {the favour that closes it, its first favour task, how many there are}. */
      relationShip: Triple[];
    };
    /** `expneed` is the experience that this one level takes. */
    characterLevel: { characterLevel: number; expneed: number };
    characterStar: {
      characterId: number;
      /** Growth in per cent by star, 100 at star 0. */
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
    characterStarNeed: {
      id: number;
      /** The element. */
      countryId: number;
      star: number;
      levelLimit: number;
      starNeed: Pair;
    };
    characterBless: {
      characterId: number;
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
      type: number;
      typeNum: number;
      desc: string;
    };
    characterVoice: { voiceId: number; characterId: number; oggId: string; voiceText: string };
    awakeBase: {
      awakeID: number;
      /** The fairy sprite that it takes. */
      needCurrency: number;
      froleID: number;
      rroleID: number;
      /** {1 level or 2 favour, how much} */
      awakenCondition: Pair[];
    };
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
    blessCostItem: Pair[];
    blessAddAttr: Pair[];
    combatHpCoeff: number;
    combatActCoeff: number;
    combatDefCoeff: number;
    combathitCoeff: number;
    combatDodgeCoeff: number;
    combatCritCoeff: number;
    combatOpposeCritCoeff: number;
    standardAttack: number;
    standardDefense: number;
    standardHealth: number;
  }
}
