import type { Pair, Triple } from '../Pair';
import type { GrowthColumns } from './role';

declare module '../tables' {
  interface Tables {
    monsterBase: GrowthColumns & {
      monsterId: number;
      name: string;
      /** Element: 1 fire, 2 water, 3 wind, 4 light, 5 dark moon */
      Identity: number;
      /** Number of the monster's figure and pictures. */
      monAppear: number;
      /** Size of the figure in per cent. */
      monSize: number;
      /** Level of the monster if the stage has none for all monsters. */
      monsterLv: number;
      /** Ids of the normal skill and the anger skill. */
      skillId: number[];
    };
    SkillBase: {
      skillId: number;
      skillName: string;
      skillDesc: string;
      /** {0 nothing, 1 anger or 2 prayer points, amount} */
      skillCost: Pair;
      /** 1 enemies, 2 own team */
      targetType: number;
      /** 1 one target, 2 one row, 3 all */
      rangeType: number;
      /**
       * Strength of all hits together, in per cent. Damage depends on the attack minus the target's defence, healing on
       * the attack alone. 0 if the skill only adds buffs.
       */
      upNumber: number;
      hitTimes: number;
      /** Number of rounds until the same prayer can be used again. */
      coolTime: number;
      /**
       * Buffs that the skill adds: {buff id, chance in per cent, duration}. The duration is a number of turns of the
       * fighter who has the buff. With 0, the buff takes effect once and does not stay.
       */
      skillEffect: Triple[];
      /** 2 if the attacker runs to the middle of the stage first. */
      behaviorType: number;
      /** Name of the animation at each target. Can be empty. */
      effectIdx: string;
      /** Name of the animation on each fighter that is hit. Can be empty. */
      artEffect: string;
      /** Name of the animation before a prayer. Can be empty. */
      castEffect: string;
      castSound: string;
      /** 1 if the animation `effectIdx` of a prayer plays at each target. Otherwise, it plays once. */
      scopeEffectType: number;
      /** Milliseconds from the hits to the end of the action. */
      rockDelay: number;
    };
    BuffBase: {
      buffId: number;
      buffName: string;
      /** Number of the icon, 0 for none. */
      buffIcon: number;
      /** Name of the animation on the fighter. Empty for none. */
      effectId: string;
      /** 1 if the animation `effectId` is repeated while the buff lasts. */
      effectContinued: number;
      /** Word that appears over the fighter: {number of the word or 0, 1 if it appears again with each new layer}. */
      battleWord: Pair;
      /** Fighters who get the buff: 1 the skill's targets, 2 the skill's user */
      buffTarget: number;
      /**
       * {kind, one of `ATTRIBUTES`, amount for each layer}. The kinds 1 and 2 change the attribute by points and by per
       * cent. The other kinds are in `EFFECT` of `server/scene/tables.ts`.
       */
      buffEffect: Triple[];
      /** Maximum number of layers. Each time a fighter gets the same buff again, a layer is added. */
      maxLayer: number;
      /** Number of a group of buffs. A new buff removes the others of its group. 0 for no group. */
      teamId: number;
      /** 1 for good buffs, 2 for bad ones, 0 for buffs that cannot be removed. */
      stateType: number;
      // Not used:
      detail: string;
    };
    /** The levels of the gold vault. */
    goldStage: {
      id: number;
      /** Level of all monsters. */
      bossLevel: number;
      /** {monster id, position} */
      bossId: Pair;
      /** Number of rounds that the player's team must survive. */
      roundNum: number;
      /** Rare monster: {monster id, position, chance in per cent that it appears}. */
      specialMonsterId: Triple;
      /** Reward if the team survives all rounds. */
      successReward: Pair;
      /** Reward if the team defeats all monsters. It replaces `successReward`. */
      clearReward: Pair;
      /** Additional reward if the team defeats the rare monster within `RARE_ROUNDS` rounds. */
      extraReward: Pair;
    };
  }
  interface GlobalRow {
    /** Maximum anger of a fighter. */
    angerMax: number;
    /** Anger of a fighter at the start of a battle. */
    angerOrig: number;
    /** Anger that a fighter gains with a normal attack. */
    angerUp: number;
    /** Anger that a fighter gains for each enemy that the fighter defeats. */
    deathUp: number;
    /** Prayer points of the player at the start of a battle. */
    reikiOrig: number;
    /** Maximum number of prayer points. */
    reikiMax: number;
    /** Prayer points that the player gains with a normal attack of the own team. */
    reikiUpNormal: number;
    /** Prayer points that the player gains with an anger attack of the own team. */
    reikiUpAnger: number;
    /** Prayer points that the player gains with an attack of an enemy. */
    reikiUpEnemy: number;
    /** Lowest damage, however high the defence is, in per cent of the attack. */
    minActCoeff: number;
    /** Additional damage, in per cent, if a role's element is strong against the enemy's. Monsters do not get it. */
    attAdd: number;
    /** Damage of a critical hit, in per cent of a normal hit. */
    critValue: number;
    /** Chance in per cent to hit an enemy whose dodge attribute equals the attacker's hit attribute. */
    hitCorrect: number;
    /** Lowest chance to hit, in per cent. */
    minHitRate: number;
    /** Lowest chance of a critical hit, in per cent. */
    critCorrect: number;
    /** Highest chance of a critical hit, in per cent. */
    maxCritRate: number;
    // Not used:
    baseHitpoint: number;
    roundMax: number;
    angerNeed: number;
    hitCoeff: number;
  }
}
