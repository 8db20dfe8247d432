/*
 * Describes a chest with its points below it and an animation that rocks it. The tick and the
 * number lie below the box's height of 68, so they hang under the point by which the chest is
 * placed.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../../commonUI/text';

/**
 * A keyframe of the rocking. It goes from 0 to 30, back through 0 to -30 and to 0 again in 40
 * frames, two thirds of a second at 60 frames, and can repeat without a jump.
 */
const turn = (index: number, value: number) => ({ index, value, tween: true });

/** A chest on the bar of the activity points, placed by the middle of its lower edge. */
export const ActiveRenderUI = {
  type: 'Box',
  props: { width: 76, height: 68, anchorX: 0.5, anchorY: 1 },
  child: [
    { type: 'Image', props: { skin: 'task/grid.png', x: 36, y: 69, width: 4, height: 21 } },
    label('txtPoint', { ...CENTRED, y: 92, width: 76, fontSize: 20 }),
    {
      type: 'Clip',
      compId: 1,
      props: {
        var: 'imgBox',
        skin: 'task/clip_treasure1.png',
        clipX: 2,
        x: 38,
        y: 40,
        width: 76,
        height: 68,
        anchorX: 0.5,
        anchorY: 0.6,
      },
    },
  ],
  animations: [
    {
      name: 'ani',
      frameRate: 60,
      nodes: [
        {
          target: 1,
          keyframes: { rotation: [turn(0, 0), turn(10, 30), turn(20, 0), turn(30, -30), turn(40, 0)] },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
