import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../../commonUI/text';

const PAD = { x: 5, y: 66, width: 168, height: 64 } as const;

/** Seats differ in size; all that is seen of one keeps to its middle. */
export const SeatUI = {
  type: 'Box',
  child: [
    {
      type: 'Box',
      props: { centerX: 0, centerY: 0, width: 178, height: 144 },
      child: [
        { type: 'Image', props: { ...PAD, skin: 'battleArray/outline.png' } },
        { type: 'Image', props: { ...PAD, var: 'bg', skin: 'battleArray/pad.png' } },
        label('num', { ...outlined('green', 30), ...CENTRED, x: 128, y: 78, width: 40, height: 40 }),
        { type: 'Image', props: { var: 'pro', x: 0, y: 84, width: 40, height: 40 } },
        { type: 'Image', props: { var: 'battleType', x: 36, y: 104, width: 34, height: 34 } },
        {
          type: 'Image',
          props: { var: 'starBg', skin: 'battleArray/star.png', x: 76, y: 106, width: 32, height: 32 },
        },
        label('starLv', { ...outlined('yellow', 22), x: 108, y: 112 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
