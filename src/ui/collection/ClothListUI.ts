import type { ViewDescription } from '#engine/view/ViewDescription';
import { ground } from '../commonUI/windowParts';
import { SuitRenderUI } from './SuitRenderUI';

/** The suits of one style, side by side. */
export const ClothListUI = {
  type: 'Box',
  props: { width: 1156, height: 516 },
  child: [
    ground('inset', { width: 1156, height: 516 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 12,
        y: 14,
        width: 1132,
        height: 488,
        repeatY: 1,
        spaceX: 10,
        hScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: SuitRenderUI } }],
    },
  ],
} as const satisfies ViewDescription;
