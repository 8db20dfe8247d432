import type { Pair, Triple } from '../Pair';
import type { GrowthColumns } from './role';

declare module '../tables' {
  interface Tables {
    monsterBase: GrowthColumns & {
      monsterId: number;
      name: string;
      /** The element. */
      Identity: number;
      /** The id of its figure and pictures. */
      monAppear: number;
      /** Per cent. */
      monSize: number;
      /** Its level where the stage names none. */
      monsterLv: number;
      /** The normal skill, then the anger skill. */
      skillId: number[];
    };
    SkillBase: {
      skillId: number;
      skillName: string;
      skillDesc: string;
      /** {0 nothing, 1 anger or 2 spirit, how much} */
      skillCost: Pair;
      targetType: number;
      rangeType: number;
      /** Per cent of the attack that all hits together deal or heal; 0 when it only lays buffs. */
      upNumber: number;
      hitTimes: number;
      /** Rounds between two prayers. */
      coolTime: number;
      /** {buff, chance in per cent, turns of its bearer that it lasts} */
      skillEffect: Triple[];
      /** 2 when the attacker walks to the middle of the stage first. */
      behaviorType: number;
      /** Name of the effect at each target, or empty. */
      effectIdx: string;
      /** Name of the effect on each fighter that is hit, or empty. */
      artEffect: string;
      /** Name of the effect before a prayer, or empty. */
      castEffect: string;
      castSound: string;
      /** 1 when a prayer's effect plays at each target. */
      scopeEffectType: number;
      /** Milliseconds from the hits to the end of the action. */
      rockDelay: number;
    };
    BuffBase: {
      buffId: number;
      buffName: string;
      detail: string;
      /** 0 for none. */
      buffIcon: number;
      /** Empty for none. */
      effectId: string;
      /** 1 when the effect loops for as long as the buff stays. */
      effectContinued: number;
      /** {the word that floats up or 0, 1 when it does so for every new layer too} */
      battleWord: Pair;
      /** 1 on the skill's targets, 2 on its user. */
      buffTarget: number;
      /** {kind, attribute, amount for each layer} */
      buffEffect: Triple[];
      maxLayer: number;
      /** Buffs of one group push each other out; 0 for none. */
      teamId: number;
      /** 1 for good buffs, 2 for bad ones, 0 for buffs that cannot be removed. */
      stateType: number;
    };
    /** The levels of the gold vault. */
    goldStage: {
      id: number;
      bossLevel: number;
      /** {monster, position} */
      bossId: Pair;
      roundNum: number;
      /** {monster, position, chance in per cent that it is there} */
      specialMonsterId: Triple;
      /** For holding out, for felling all monsters instead, and on top for the rare one. */
      successReward: Pair;
      clearReward: Pair;
      extraReward: Pair;
    };
  }
  interface GlobalRow {
    baseHitpoint: number;
    roundMax: number;
    angerNeed: number;
    angerMax: number;
    angerOrig: number;
    /** Anger for a normal attack, and for each enemy felled. */
    angerUp: number;
    deathUp: number;
    reikiOrig: number;
    reikiMax: number;
    /** Spirit for the player's normal and anger attacks, and for an enemy's attack. */
    reikiUpNormal: number;
    reikiUpAnger: number;
    reikiUpEnemy: number;
    hitCoeff: number;
    /** Minimum damage, as a percentage of the attack. The columns below are percentages too. */
    minActCoeff: number;
    /** Extra damage of a role whose element is strong against its target's. */
    attAdd: number;
    /** Damage of a critical hit, compared with a normal one. */
    critValue: number;
    hitCorrect: number;
    minHitRate: number;
    critCorrect: number;
    maxCritRate: number;
  }
}
