/*
 * Draws one wanted item with a tick over its upper right corner.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemCell } from '../../commonUI/items';

/**
 * The width of 104 lets four cells fill the row in taskPanelUI.
 */
export const orderItemRenderUI = {
  type: 'View',
  props: { width: 104, height: 100 },
  child: [
    itemCell('reward', { x: 0, y: 0 }, 0.68),
    {
      type: 'Image',
      props: { var: 'imgOk', skin: 'orderSystem/ok.png', x: 72, y: 0, width: 30, height: 30 },
    },
  ],
} as const satisfies ViewDescription;
