/*
 * Shows the shared goods errand with this event's own row, and adds the remaining time, placed for
 * the same window size.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { GOODS_WINDOW, goodsErrand, timeLeft } from '../../commonUI/errandParts';
import { RandomEventItemUI } from '../item/RandomEventItemUI';

export const RandomEventInfoUI = {
  type: 'View',
  props: GOODS_WINDOW,
  child: [...goodsErrand('花园奇遇', 'sky', RandomEventItemUI), ...timeLeft(GOODS_WINDOW)],
} as const satisfies ViewDescription;
