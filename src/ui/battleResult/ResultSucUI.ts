/*
 * Describes the screen after a won battle, with the rewards in the shared result window.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { itemList } from '../commonUI/items';
import { ground } from '../commonUI/windowParts';
import { resultWindow, teammate } from './parts';

/**
 * The list centres on the inset: 400 / 2 - 13 = 187, and 94 + 186 / 2 = 187.
 */
export const ResultSucUI = {
  type: 'Dialog',
  props: { width: 1334, height: 750 },
  child: [
    ...teammate,
    ...resultWindow('battleResult/won.png', '获得奖励', [
      ground('inset', { x: 36, y: 94, width: 588, height: 186 }),
      itemList('list', { centerX: 0, centerY: -13, repeatY: 1 }, 0.92),
      button('btnRecord', '伤害统计', 'blue', { x: 330, y: 328 }),
    ]),
  ],
} as const satisfies ViewDescription;
