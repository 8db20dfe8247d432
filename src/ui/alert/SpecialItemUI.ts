/*
 * Shows an item with its amount, a turning light behind it and a stamp in the corner. The
 * animations find their pictures by `compId`: 1 is the light, 2 the item and 3 the stamp, so these
 * numbers must change together with the targets. `aniLoop` runs the light and the item's pulse,
 * while `aniStamp` brings the stamp in and takes it away again.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { turning } from './animations';

/**
 * Starts and ends at 1, so a repeat shows no jump. At 60 frames a second it lasts one second, as
 * long as `turning`, and the item grows from 100 to 115 and back.
 */
const pulse = [
  { index: 0, value: 1, tween: true, tweenMethod: 'quadInOut' },
  { index: 30, value: 1.15, tween: true, tweenMethod: 'quadInOut' },
  { index: 60, value: 1 },
] as const;
/**
 * The stamp shrinks from three times its size. `backOut` overshoots, so it dips below 1 before it
 * settles at frame 16.
 */
const stamping = [
  { index: 0, value: 3, tween: true, tweenMethod: 'backOut' },
  { index: 16, value: 1 },
] as const;

/** A rare item, placed by its middle. */
export const SpecialItemUI = {
  type: 'Box',
  props: { width: 200, height: 200, anchorX: 0.5, anchorY: 0.5 },
  child: [
    {
      type: 'Image',
      props: { skin: 'alert/shine.png', x: 100, y: 90, width: 240, height: 240, anchorX: 0.5, anchorY: 0.5 },
      compId: 1,
    },
    {
      type: 'Image',
      props: { var: 'ico', x: 100, y: 90, width: 100, height: 100, anchorX: 0.5, anchorY: 0.5 },
      compId: 2,
    },
    {
      type: 'Label',
      props: {
        var: 'txtNum',
        y: 140,
        width: 200,
        align: 'center',
        fontSize: 36,
        bold: true,
        color: '#ffffff',
        stroke: 6,
        strokeColor: '#b56c14',
      },
    },
    {
      type: 'Image',
      props: { var: 'imgStamp', skin: 'alert/rare.png', x: 160, y: 40, anchorX: 0.5, anchorY: 0.5 },
      compId: 3,
    },
  ],
  animations: [
    {
      name: 'aniLoop',
      frameRate: 60,
      nodes: [turning(1), { target: 2, keyframes: { scaleX: pulse, scaleY: pulse } }],
    },
    {
      name: 'aniStamp',
      frameRate: 60,
      nodes: [
        {
          target: 3,
          keyframes: {
            scaleX: stamping,
            scaleY: stamping,
            alpha: [
              { index: 0, value: 0, tween: true },
              { index: 10, value: 1 },
              { index: 70, value: 1, tween: true },
              { index: 80, value: 0 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
