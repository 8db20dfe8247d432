import type { Row } from '#rules/tables';
import { row } from '../core/tables';

export const TARGET = { ENEMIES: 1, FRIENDS: 2 } as const;
export const RANGE = { ONE: 1, ROW: 2, ALL: 3 } as const;

export type SkillRow = Row<'SkillBase'>;

/** Kinds of buff effects. Kinds 1 and 2 raise or lower an attribute and are listed in `rules/role`. */
export const EFFECT = {
  /** Damage each turn, as a percentage of the caster's attack. */
  WOUND: 3,
  /** Healing each turn, as a percentage of the caster's attack. */
  MEND: 4,
  /** Absorbs damage, up to a percentage of the caster's attack. It lasts until it is used up. */
  SHIELD: 5,
  ANGER: 6,
  STUN: 7,
  /** Attacks on a single target go to somebody else. */
  STEALTH: 8,
  /** The next attack misses. */
  BARRIER: 9,
  /** Removes other buffs: those whose `stateType` equals the effect's third value. */
  CLEAR: 10,
  /** Percentage of extra damage dealt. */
  FURY: 11,
  /** Percentage of extra maximum hit points for the rest of the battle. */
  VIGOUR: 12,
} as const;

export const skillRow = (id: number) => row('SkillBase', id)!;
export const buffRow = (id: number) => row('BuffBase', id)!;
export const monsterRow = (id: number) => row('monsterBase', id)!;
export const combatRules = () => row('global', 1)!;
