import type { Pair, Triple } from './Pair';
import type { GlobalRow, Row } from './tables';
import type { GrowthColumns } from './tables/role';

/** Attributes and strength of roles. */

// Numbers of the attributes, as in tables and messages.
export const HP = 1;
export const ATTACK = 2;
export const DEFENCE = 3;
export const HIT = 11;
export const DODGE = 12;
export const CRIT = 13;
export const CRIT_RESIST = 14;
export const ATTRIBUTES = [HP, ATTACK, DEFENCE, HIT, DODGE, CRIT, CRIT_RESIST] as const;

/** Columns with the growth of each attribute, in the tables of roles and monsters. */
const GROWTH = {
  [HP]: 'hpBasicAdd',
  [ATTACK]: 'atkBasicAdd',
  [DEFENCE]: 'defBasicAdd',
  [HIT]: 'hitBasicAdd',
  [DODGE]: 'dodBasicAdd',
  [CRIT]: 'critBasicAdd',
  [CRIT_RESIST]: 'resiBasicAdd',
} as const;

/** Columns of `global` with the weight of each attribute in a role's strength, in per cent. */
const STRENGTH = {
  [HP]: 'combatHpCoeff',
  [ATTACK]: 'combatActCoeff',
  [DEFENCE]: 'combatDefCoeff',
  [HIT]: 'combathitCoeff',
  [DODGE]: 'combatDodgeCoeff',
  [CRIT]: 'combatCritCoeff',
  [CRIT_RESIST]: 'combatOpposeCritCoeff',
} as const;

export const MAX_STAR = 10;
const FLAT = 1;
const PER_CENT = 2;

/** Value of an attribute that a role has from its level alone. */
export function levelBase(row: GrowthColumns, attribute: number, lv: number): number {
  const growth = row[GROWTH[attribute as keyof typeof GROWTH]];
  return growth.v2 + growth.v3 * (lv - 1);
}

/**
 * Returns how much effects raise an attribute. Each effect is {kind, attribute, amount}. Kinds other than `FLAT` and
 * `PER_CENT` work only in battles, and do not count here.
 */
export function buffSum(buffs: readonly Triple[], attribute: number, base: number): number {
  return buffs.reduce((sum, { v1: kind, v2: target, v3: amount }) => {
    if (target !== attribute) return sum;
    if (kind === FLAT) return sum + amount;
    return kind === PER_CENT ? sum + Math.floor((base * amount) / 100) : sum;
  }, 0);
}

/**
 * Returns how much a role's stars raise an attribute. `v1` comes from the general growth in `starAdd`, `v2` from the
 * special effects of this number of stars.
 */
export function starBonus(
  row: Row<'characterStar'>,
  attribute: number,
  star: number,
  base: number,
): { v1: number; v2: number } {
  const reached = Math.min(star, MAX_STAR);
  const growth = row.starAdd[Math.min(reached, row.starAdd.length - 1)];
  const effects = reached > 0 ? row[`star${reached as 1}Add`] : [];
  return { v1: Math.floor((base * (growth - 100)) / 100), v2: buffSum(effects, attribute, base) };
}

/** Returns the bonuses of the blessing stages 2 to 5, each as {attribute, amount}. */
export function stageBonuses(row: Row<'characterBless'>): Pair[] {
  return [row.stage2Special, row.stage3Special, row.stage4Special, row.stage5Special];
}

/**
 * Sum of the bonuses that an attribute has from finished blessing stages. The blessings themselves are not included.
 */
export function stageBonus(row: Row<'characterBless'>, attribute: number, stage: number): number {
  const reached = stageBonuses(row).slice(0, Math.max(0, stage - 1));
  return reached.reduce((sum, { v1, v2 }) => (v1 === attribute ? sum + v2 : sum), 0);
}

/** Returns the strength of a role: the weighted sum of its attributes. */
export function strength(row: GlobalRow, totalOf: (attribute: number) => number): number {
  return ATTRIBUTES.reduce(
    (sum, attribute) => sum + Math.floor((totalOf(attribute) * row[STRENGTH[attribute]]) / 100),
    0,
  );
}

/** Pairs of elements. Roles of the first element deal more damage to the second. */
export const STRONG_AGAINST = [
  [1, 3],
  [3, 2],
  [2, 1],
  [4, 5],
  [5, 4],
] as const;

/** Kinds of conditions for awakening a role. In addition, an awakening costs a fairy sprite. */
export const AWAKENED_BY = { LEVEL: 1, FAVOUR: 2 } as const;
/** Id of the red point for roles that can be awakened. */
export const AWAKENING_POINT = 2701;

/** Role ids of the own figures with which players start. */
export const FIRST_LEADS = { female: 1400001, male: 1400002 } as const;
