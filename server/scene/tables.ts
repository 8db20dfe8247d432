import type { GrowthRow } from '#rules/role';
import { type Pair, row, type Triple } from '../core/tables';

export const TARGET = { ENEMIES: 1, FRIENDS: 2 } as const;
export const RANGE = { ONE: 1, ROW: 2, ALL: 3 } as const;

export interface SkillRow {
  skillId: number;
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
}

/** What a buff does; the first two kinds, which raise or lower an attribute, are those of `rules/role`. */
export const EFFECT = {
  /** Per cent of the caster's attack, each turn. */
  WOUND: 3,
  MEND: 4,
  /** Per cent of the caster's attack. It lasts until it is broken. */
  SHIELD: 5,
  ANGER: 6,
  STUN: 7,
  /** Single blows go to somebody else. */
  STEALTH: 8,
  /** The next blow misses. */
  BARRIER: 9,
  /** Takes away the buffs whose `stateType` is the amount. */
  CLEAR: 10,
  /** Per cent more damage dealt. */
  FURY: 11,
  /** Per cent more hit points for the rest of the battle. */
  VIGOUR: 12,
} as const;

interface BuffRow {
  buffId: number;
  /** 1 on the skill's targets, 2 on its user. */
  buffTarget: number;
  /** {kind, attribute, amount for each layer} */
  buffEffect: Triple[];
  maxLayer: number;
  /** Buffs of one group push each other out; 0 for none. */
  teamId: number;
  /** 1 good, 2 bad, 0 for what nothing takes away. */
  stateType: number;
}

interface MonsterRow extends GrowthRow {
  monsterId: number;
  Identity: number;
  /** Its level where the stage names none. */
  monsterLv: number;
  /** The normal skill, then the anger skill. */
  skillId: number[];
}

interface CombatRules {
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
  /** The rest are per cent: the share of the attack that no defence stops, */
  minActCoeff: number;
  /** what the stronger element adds, */
  attAdd: number;
  /** and what a critical hit deals. */
  critValue: number;
  hitCorrect: number;
  minHitRate: number;
  critCorrect: number;
  maxCritRate: number;
}

export const skillRow = (id: number) => row<SkillRow>('SkillBase', id)!;
export const buffRow = (id: number) => row<BuffRow>('BuffBase', id)!;
export const monsterRow = (id: number) => row<MonsterRow>('monsterBase', id)!;
export const combatRules = () => row<CombatRules>('global', 1)!;
