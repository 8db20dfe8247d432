/*
 * Draws one reward cell that pops up from nothing when ani1 plays. The cell sits in a box with its
 * pivot at the centre, 60 of 120, so it grows from its middle.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemCell } from '../commonUI/items';

const SIZE = { width: 120, height: 120 } as const;
const CELL = 1;

/**
 * Reaches full size at frame 15, a quarter second. The alpha track keeps 1 and carries a label at
 * frame 8.
 */
const popping = [
  { index: 0, value: 0, tween: true, tweenMethod: 'backOut' },
  { index: 15, value: 1 },
] as const;

export const TenItemRenderUI = {
  type: 'View',
  props: SIZE,
  child: [
    {
      type: 'Box',
      compId: CELL,
      props: { ...SIZE, x: 60, y: 60, anchorX: 0.5, anchorY: 0.5 },
      child: [itemCell('mcReward', { x: 5, y: 0 }, 0.72)],
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      nodes: [
        {
          target: CELL,
          keyframes: { scaleX: popping, scaleY: popping, alpha: [{ index: 8, value: 1, label: '11' }] },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
