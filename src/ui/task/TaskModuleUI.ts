/*
 * Lays out the task window with two tabs and their pages. The tabs come before `mcBg`, so the
 * window is drawn over their lowest 8 pixels, from y 72 to 80. Both pages lie at `PAGE` and
 * neither starts hidden, so the code that uses the view must choose between them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { popupWindow } from '../commonUI/windowParts';
import { DailyTaskPanelUI } from './panel/DailyTaskPanelUI';
import { MainTaskPanelUI } from './panel/MainTaskPanelUI';

const PAGE = { x: 182, y: 122 } as const;
const TAB = { width: 150, height: 58 } as const;

/**
 * The button with `redPoint` starts at x 138 of 150 and so hangs over the tab's right edge.
 */
const tabBox = <const Box extends string, const Face extends string>(
  box: Box,
  face: Face,
  skin: string,
  x: number,
  redPoint: string,
) =>
  ({
    type: 'Box',
    props: { ...TAB, var: box, x, y: 22 },
    child: [
      { type: 'Image', props: { ...TAB, var: face, skin } },
      { type: 'VelaButton', props: { x: 138, y: 10, width: 26, height: 26, redPoint } },
    ],
  }) as const;

/**
 * `mcGuide1` lies over the left part of the first task row and ignores the mouse, so the row stays
 * usable.
 */
export const TaskModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    tabBox('mcDailyTab', 'tabDairy', 'task/tabDaily.png', 336, '2502'),
    tabBox('mcMainTab', 'tabMain', 'task/tabTask.png', 180, '2501'),
    {
      type: 'Box',
      props: { var: 'mcBg', x: 146, y: 72, width: 1042, height: 666 },
      child: popupWindow('任务'),
    },
    { type: 'Box', props: { ...PAGE, var: 'mcMainTaskPanel', runtime: MainTaskPanelUI } },
    { type: 'Box', props: { ...PAGE, var: 'mcDiaryTalkPanel', runtime: DailyTaskPanelUI } },
    { type: 'Box', props: { var: 'mcGuide1', x: 192, y: 134, width: 414, height: 120, mouseEnabled: false } },
  ],
} as const satisfies ViewDescription;
