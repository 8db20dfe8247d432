/*
 * Describes a photo cell together with the animation `ani1` that marks it as chosen. The card is
 * anchored at its middle, so it grows to 1.1 and tilts by 10 degrees around that point and not
 * around a corner. Meanwhile the frame changes its skin and the flag appears.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { through } from './albumParts';

/**
 * The `compId` values that link three nodes to the animation's targets. They have to stay
 * distinct.
 */
const [CARD, FRAME, FLAG] = [1, 2, 3];
/**
 * Last frame of the animation: 8 frames at 60 a second take about 0.13 seconds.
 */
const LAST = 8;
const SIZE = { width: 150, height: 92 } as const;

/**
 * Builds two keyframes without a `tween` flag, for values such as a skin or visibility that cannot
 * be blended. `atLast(-14, -18)` gives -14 at frame 0 and -18 at frame 8.
 */
const atLast = <Value>(before: Value, then: Value) => [
  { index: 0, value: before },
  { index: LAST, value: then },
];

/** A set of characters as a small photo, which grows and tilts when it is chosen. */
export const CgIconRenderUI = {
  type: 'Box',
  props: { width: 200, height: 150 },
  child: [
    {
      type: 'Box',
      compId: CARD,
      props: { ...SIZE, var: 'boxCard', x: 100, y: 80, anchorX: 0.5, anchorY: 0.5 },
      child: [
        { ...picture('imgBg', { ...SIZE, skin: 'collection/role/photo.png' }), compId: FRAME },
        picture('img', { x: 7, y: 7, width: 136, height: 78 }),
        {
          ...picture('imgFlag', {
            skin: 'collection/role/flag.png',
            x: 57,
            y: -14,
            width: 36,
            height: 36,
            visible: false,
          }),
          compId: FLAG,
        },
        picture('imgRed', { skin: 'commonRes/red.png', x: 132, y: -8 }),
      ],
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      nodes: [
        {
          target: CARD,
          keyframes: {
            scaleX: through([0, 1], [LAST, 1.1]),
            scaleY: through([0, 1], [LAST, 1.1]),
            rotation: through([0, 0], [LAST, -10]),
          },
        },
        {
          target: FRAME,
          keyframes: { skin: atLast('collection/role/photo.png', 'collection/role/chosen.png') },
        },
        { target: FLAG, keyframes: { visible: atLast(false, true), y: atLast(-14, -18) } },
      ],
    },
  ],
} as const satisfies ViewDescription;
