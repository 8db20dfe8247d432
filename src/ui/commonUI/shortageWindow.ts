import { button } from './controls';
import { costLine } from './items';
import { CENTRED, words } from './text';
import { ground, popupWindow } from './windowParts';

export const SHORTAGE_WINDOW = { width: 640, height: 396 } as const;

/**
 * A window of that size that sells missing goods for leaves. Pass its price and its button to `sellShortage`. The
 * goods go between y = 122 and 260. The button is not in the middle, where the player may have just tapped a reward
 * away.
 */
export const shortageWindow = <const Cost extends string, const Pay extends string>(cost: Cost, pay: Pay) =>
  [
    ...popupWindow('材料不足'),
    words('还差这些材料，要用神叶补齐吗？', {
      ...CENTRED,
      y: 66,
      width: SHORTAGE_WINDOW.width,
      height: 36,
      fontSize: 24,
    }),
    ground('cream', { x: 36, y: 274, width: 568, height: 86 }),
    costLine(cost, { x: 60, y: 295 }),
    button(pay, '购买', 'yellow', { x: 512, y: 317, width: 160 }),
  ] as const;
