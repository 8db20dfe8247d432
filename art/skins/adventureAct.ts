/*
 * Draws one picture: a pile of fairy beans in front of a chapter's battlefield.
 */
import { FAIRY_BEANS } from '#rules/item';
import { iconOf, item } from '../emblems';
import { battlefield } from '../places/chapters';
import type { SkinBook } from '../recipes';
import { nested } from '../svg';

const VAULT = 11;

/**
 * Rows of one, two and three icons, centred in the width of 428: 75 stays free on both sides.
 * Lower rows come later and overlap the upper ones.
 */
const heap = () =>
  [
    [159, 60],
    [117, 120],
    [201, 120],
    [75, 180],
    [159, 180],
    [243, 180],
  ]
    .map(([x, y]) => nested(iconOf(item(FAIRY_BEANS)), x, y, 110, 110))
    .join('');

export default {
  vault: () => battlefield(VAULT, { width: 428, height: 300 }, heap(), 560),
} satisfies SkinBook;
