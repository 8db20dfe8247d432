/*
 * Lays out a full-size page with one row of three card slots, a box that counts the day's
 * attempts, and two paging arrows that stay hidden until code shows them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { arrow, countBox } from '../parts';
import { ActItemUI } from '../render/ActItemUI';

export const AdvMwlPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    {
      type: 'List',
      props: { var: 'list', x: 205, y: 132, repeatX: 3, repeatY: 1, spaceX: 20 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: ActItemUI } }],
    },
    countBox('今日Veridan秘闻次数', { x: 845, y: 640, width: 390 }),
    arrow('btnLeft', 'left', { x: 150, y: 420, visible: false }),
    arrow('btnRight', 'right', { x: 1290, y: 420, visible: false }),
  ],
} as const satisfies ViewDescription;
