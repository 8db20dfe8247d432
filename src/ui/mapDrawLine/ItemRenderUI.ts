/*
 * Describes a cream plate with one text on it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * The label covers the whole plate, so CENTRED puts the text in its middle.
 */
export const ItemRenderUI = {
  type: 'View',
  props: { width: 160, height: 60 },
  child: [
    ground('cream', { x: 0, y: 0, width: 160, height: 60 }),
    label('itemName', { ...CENTRED, x: 0, y: 0, width: 160, height: 60, fontSize: 28 }),
  ],
} as const satisfies ViewDescription;
