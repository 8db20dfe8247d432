/*
 * Draws a player's head as layers around one centre, with the name below and a bobbing arrow
 * above. The animation finds the arrow by its compId, so the node and the animation's target have
 * to use the same ARROW.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../commonUI/nodes';
import { CENTRED, label } from '../commonUI/text';

/**
 * The ring of 104, frame of 92, face of 80 and head of 70 share this centre and stay concentric.
 */
const FACE = { ...MIDDLE, x: 97, y: 44 } as const;
const ARROW = 1;
/**
 * Used for the arrow's rest position and for the keyframes, so that `ani1` starts without a jump.
 * The arrow rises from -38 to -81 by frame 20 and is back at frame 40, two thirds of a second at
 * 60 frames.
 */
const ARROW_Y = -38;

/** A player on the quiz field. A ring and a moving arrow mark the user's own head. */
export const QAHeadUI = {
  type: 'View',
  props: { ...MIDDLE, width: 195, height: 120 },
  child: [
    picture('imgCircle', { ...FACE, skin: 'familyQA/ring.png', width: 104, height: 104 }),
    { type: 'Image', props: { ...FACE, skin: 'familyQA/face.png', width: 80, height: 80 } },
    picture('imgHead', { ...FACE, width: 70, height: 70 }),
    picture('imgFrame', { ...FACE, width: 92, height: 92 }),
    { type: 'Image', props: { skin: 'familyQA/name.png', x: 22, y: 86, width: 150, height: 32 } },
    label('txtName', { ...CENTRED, x: 7, y: 86, width: 180, height: 30, fontSize: 19 }),
    {
      ...picture('imgArrow', { skin: 'familyQA/arrow.png', x: 77, y: ARROW_Y, width: 40, height: 44 }),
      compId: ARROW,
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      nodes: [
        {
          target: ARROW,
          keyframes: {
            y: [
              { index: 0, value: ARROW_Y, tween: true },
              { index: 20, value: ARROW_Y - 43, tween: true },
              { index: 40, value: ARROW_Y },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
