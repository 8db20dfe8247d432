/*
 * Describes a pop-up box with the icon, points, level and description of one value; it starts
 * hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Both anchors are 1, so x and y place the lower right corner and the box extends up and to the
 * left from there.
 */
export const ValuePanelUI = {
  type: 'Box',
  props: { width: 444, height: 224, anchorX: 1, anchorY: 1, mouseEnabled: true, visible: false },
  child: [
    ground('window', { width: 444, height: 224 }),
    { type: 'Image', props: { var: 'imgIcon', x: 30, y: 30, width: 68, height: 68 } },
    label('txtPoint', { x: 112, y: 32, fontSize: 24 }),
    label('txtLv', { x: 112, y: 68, fontSize: 24 }),
    label('txtPer', { x: 250, y: 72, fontSize: 20, color: INK.soft }),
    label('txtDes', { x: 32, y: 116, width: 382, fontSize: 20, leading: 6, wordWrap: true, color: INK.soft }),
  ],
} as const satisfies ViewDescription;
