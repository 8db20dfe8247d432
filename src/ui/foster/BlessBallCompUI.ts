/*
 * Draws one glass ball whose liquid can stand at any level, with its value, an info button and a
 * small detail box. The level comes from `imgMask`, a mask on the liquid picture: the part of the
 * liquid under the rectangle is what shows.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/** The height of a full ball's liquid. */
export const DEPTH = 82;
/**
 * Liquid and mask have the same size, so the ball is full as laid out. For half full the top of
 * the mask belongs at 41, half of `DEPTH`.
 */
const LIQUID = { width: DEPTH, height: DEPTH } as const;
const BALL = { width: 100, height: 100 } as const;
/**
 * `txtNum` is aligned right and ends at 90, where `txtTotal` starts, so the two read as one line
 * whatever their lengths.
 */
const HALF_LINE = { height: 48, valign: 'middle', fontSize: 20 } as const;

/**
 * The anchor puts x and y at the centre of the ball, which the places in BlessPanelUI count on.
 */
export const BlessBallCompUI = {
  type: 'Box',
  props: { ...BALL, anchorX: 0.5, anchorY: 0.5 },
  child: [
    { type: 'Image', props: { ...BALL, skin: 'foster/glass.png' } },
    {
      type: 'Image',
      props: { ...LIQUID, var: 'imgBall', x: 9, y: 9 },
      child: [{ type: 'Rect', props: { ...LIQUID, var: 'imgMask', renderType: 'mask' } }],
    },
    { type: 'Image', props: { var: 'imgAttr', x: 18, y: 22, width: 64, height: 30 } },
    label('txtValue', {
      ...CENTRED,
      y: 54,
      width: 100,
      height: 24,
      fontSize: 20,
      stroke: 4,
      strokeColor: '#ffffff',
    }),
    {
      type: 'Image',
      props: { var: 'btnInfo', skin: 'foster/info.png', x: 74, y: 72, width: 26, height: 26 },
    },
    {
      type: 'Box',
      props: { var: 'boxDetail', x: -45, y: -46, visible: false, mouseEnabled: false },
      child: [
        ground('paper', { width: 190, height: 52 }),
        label('txtNum', { ...HALF_LINE, width: 90, align: 'right', color: INK.good }),
        label('txtTotal', { ...HALF_LINE, x: 90 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
