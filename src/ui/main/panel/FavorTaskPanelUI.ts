/*
 * Lays out a narrow column of task entries with an arrow button above and below it. The list
 * repeats one column of items built from TaskNpcItemUI, and the parts with a var are the ones
 * other code can fill, show or hide.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { TaskNpcItemUI } from '../item/TaskNpcItemUI';

/**
 * Shared by both arrows, which add their own y. The top one also sets scaleY to -1, so the same
 * picture appears upside down.
 */
const arrow = { skin: 'main/btn_open2.png', x: 88, width: 44, height: 24, sound: 'normal' } as const;

/** The roles with favour tasks, one below the other. */
export const FavorTaskPanelUI = {
  type: 'View',
  props: { width: 211, height: 434, mouseThrough: true },
  child: [
    { type: 'Image', props: { skin: 'main/favorTitle.png', x: 38, y: 2, width: 100, height: 28 } },
    {
      type: 'List',
      props: { var: 'list', x: 40, y: 50, width: 105, height: 260, repeatX: 1, vScrollBarSkin: '' },
      child: [{ type: 'TaskNpcItem', props: { runtime: TaskNpcItemUI, renderType: 'render' } }],
    },
    {
      type: 'Image',
      props: { var: 'imgBlack', skin: 'main/taskRect1.png', x: 40, y: 290, width: 105, height: 20 },
    },
    { type: 'VelaButton', props: { var: 'btnTop', ...arrow, y: 40, scaleY: -1 } },
    { type: 'VelaButton', props: { var: 'btnBottom', ...arrow, y: 322 } },
  ],
} as const satisfies ViewDescription;
