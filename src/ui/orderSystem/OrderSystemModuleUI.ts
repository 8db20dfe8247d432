/*
 * Frames the order window around an empty panel and marks three areas for a guide.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { popupWindow } from '../commonUI/windowParts';

/**
 * The guide boxes ignore the mouse. mcGuide2 repeats the place of panel and the size of the board
 * in OrderModuleUI, so they should change together.
 */
export const OrderSystemModuleUI = {
  type: 'View',
  props: { width: 1260, height: 664 },
  child: [
    ...popupWindow('订单'),
    { type: 'Box', props: { var: 'panel', x: 36, y: 56 } },
    { type: 'Box', props: { var: 'mcGuide1', x: 62, y: 76, width: 124, height: 146, mouseEnabled: false } },
    { type: 'Box', props: { var: 'mcGuide2', x: 36, y: 56, width: 712, height: 506, mouseEnabled: false } },
    { type: 'Box', props: { var: 'mcGuide3', x: 764, y: 390, width: 460, height: 240, mouseEnabled: false } },
  ],
} as const satisfies ViewDescription;
