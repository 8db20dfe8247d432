/*
 * Lays out a heading and one row of four potions. The cells start at 32 and are 122 high, which
 * gives the component its height of 154.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { ExpRenderUI } from './ExpRenderUI';
import { heading, WIDTH } from './parts';

export const ExpCompUI = {
  type: 'Box',
  props: { width: WIDTH, height: 154 },
  child: [
    heading('经验药水', {}),
    {
      type: 'List',
      props: { var: 'list', y: 32, repeatX: 4, repeatY: 1, spaceX: 4 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: ExpRenderUI } }],
    },
  ],
} as const satisfies ViewDescription;
