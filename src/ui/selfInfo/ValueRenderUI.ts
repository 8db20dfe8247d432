/*
 * Draws one value as a tile: an icon within a ring that fills up, with title, level and points at
 * the right.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Shared by the empty and the filled ring so that they cover each other exactly.
 */
const RING = { x: 14, y: 11, width: 60, height: 60 } as const;

/**
 * The pie masks imgBar: its centre and radius of 30 fit the 60 wide ring, and -90 starts it at the
 * top. No end angle is set here.
 */
export const ValueRenderUI = {
  type: 'Box',
  props: { width: 208, height: 84 },
  child: [
    ground('paper', { width: 208, height: 84 }),
    { type: 'Image', props: { ...RING, skin: 'selfInfo/ring_empty.png' } },
    {
      type: 'Image',
      props: { ...RING, var: 'imgBar' },
      child: [
        { type: 'Pie', props: { var: 'pie', renderType: 'mask', x: 30, y: 30, radius: 30, startAngle: -90 } },
      ],
    },
    { type: 'Image', props: { var: 'imgIcon', x: 25, y: 23, width: 38, height: 38 } },
    label('txtTitle', { x: 86, y: 15, fontSize: 20, color: INK.soft }),
    label('txtLv', { x: 134, y: 15, fontSize: 20, color: INK.soft }),
    label('txtPoint', { x: 86, y: 42, fontSize: 26 }),
  ],
} as const satisfies ViewDescription;
