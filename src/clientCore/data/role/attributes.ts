import { ATTACK, ATTRIBUTES, CRIT, CRIT_RESIST, DEFENCE, DODGE, HIT, HP } from '#rules/role';

/** The attributes in the order in which screens list them. */
export const EXT_ARRAY: readonly number[] = ATTRIBUTES;

export const ExtArrName: Record<number, string> = {
  [HP]: '血量',
  [ATTACK]: '攻击',
  [DEFENCE]: '防御',
  [HIT]: '命中',
  [DODGE]: '闪避',
  [CRIT]: '暴击',
  [CRIT_RESIST]: '抗暴',
};

export const IdentityEnum = { FIRE: 1, WATER: 2, WIND: 3, LIGHT: 4, DARK: 5 } as const;
export const QualityEnum = { R: 1, SR: 2, SSR: 3, UR: 4 } as const;
