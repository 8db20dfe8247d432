import type * as xls from '#core/xls/xls';
import type { GrowthRow, StarRow } from '#rules/role';

type StarWords = { [N in 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 as `star${N}Desc`]: string };
type StageLimits = { [N in 1 | 2 | 3 | 4 | 5 as `stage${N}Limit`]: number[] };
type StageBonuses = { [N in 2 | 3 | 4 | 5 as `stage${N}Special`]: xls.pair };

declare module '#core/xls/xls' {
  interface Tables {
    /** The roles and their forms. */
    characterId: GrowthRow & {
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
      /** 1 when the figure stands mirrored beside battle results. */
      showNpc: number;
      /** By favour level: {the favour that closes it, its first favour task, how many there are}. */
      relationShip: xls.triple[];
    };
    characterStar: StarRow & StarWords & { characterId: number; maxStarLevel: number };
    characterStarNeed: {
      id: number;
      /** The element. */
      countryId: number;
      star: number;
      levelLimit: number;
      starNeed: xls.pair;
    };
    characterBless: StageLimits & StageBonuses & { characterId: number; type: number[] };
    awakeBase: {
      awakeID: number;
      /** The fairy sprite that it takes. */
      needCurrency: number;
      froleID: number;
      rroleID: number;
      /** {1 level or 2 favour, how much} */
      awakenCondition: xls.pair[];
    };
    awakeStrengthen: { awakeID: number };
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
      skinBuff: xls.triple[];
      /** The suit that is sold for the form, 0 for none. */
      suitId: number;
    };
    SkillBase: {
      skillId: number;
      skillName: string;
      skillDesc: string;
      /** {0 normal, 1 anger or 2 prayer, how much} */
      skillCost: xls.pair;
      /** Rounds. */
      coolTime: number;
      hitTimes: number;
      /** {buff, chance in per cent, turns} */
      skillEffect: xls.triple[];
      /** 2 when the attacker walks to the middle of the stage first. */
      behaviorType: number;
      /** Effects by name, empty for none: at each target, on whoever is hit, and before a prayer. */
      effectIdx: string;
      artEffect: string;
      castEffect: string;
      castSound: string;
      /** 1 when a prayer's effect plays at each target. */
      scopeEffectType: number;
      /** Milliseconds from the hits to the end of the action. */
      rockDelay: number;
    };
    /** What a role lets one know of it, once its favour has reached `typeNum`. */
    characterHobby: { id: number; characterId: number; typeNum: number; desc: string };
  }
}
