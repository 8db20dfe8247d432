/*
 * A daily task's row: the shared parts and a stamp that is drawn over the button's area once
 * visible.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { ROW, rowParts } from './rowParts';

export const DailyTaskRenderUI = {
  type: 'Box',
  props: ROW,
  child: [
    ...rowParts(18, 56),
    {
      type: 'Image',
      props: { var: 'imgComplete', skin: 'task/complete.png', x: 796, y: 14, width: 96, height: 96 },
    },
  ],
} as const satisfies ViewDescription;
