import type { Row } from '#rules/tables';
import { row } from '../core/tables';

export const TARGET = { ENEMIES: 1, FRIENDS: 2 } as const;
export const RANGE = { ONE: 1, ROW: 2, ALL: 3 } as const;

export type SkillRow = Row<'SkillBase'>;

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

export const skillRow = (id: number) => row('SkillBase', id)!;
export const buffRow = (id: number) => row('BuffBase', id)!;
export const monsterRow = (id: number) => row('monsterBase', id)!;
export const combatRules = () => row('global', 1)!;
