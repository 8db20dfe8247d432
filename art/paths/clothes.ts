/*
 * Assigns drawings to the paths of garments and suits, for either sex.
 */
import { clothesPart } from '../catalogue';
import { figure } from '../compositions';
import type { PathRule } from '../draw';
import { garment, iconOf, suit } from '../emblems';
import { inSuit, sexOf } from '../people/cast';

/**
 * In the `res/suit` rule the last digit is the sex: `10012.png` means suit 1001 and sex 2.
 */
export default [
  [/^res\/cloth\/icon\/(\d+)\.png$/, (id) => iconOf(garment(+id))],
  [/^res\/cloth\/part\/(\d+)\/(\w+)\.png$/, (id, part) => clothesPart(+id, part)],
  [/^res\/suit\/(\d+)([12])\.png$/, (id, sex) => figure(inSuit(+id, sexOf(+sex)))],
  [
    /^res\/itemIcon\/suits\/(female|male)\/(\d+)\.png$/,
    (sex, id) => iconOf(suit(+id, sex === 'male' ? 2 : 1)),
  ],
] satisfies PathRule[];
