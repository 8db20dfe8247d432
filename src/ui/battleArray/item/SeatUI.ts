/*
 * Describes what a seat in the line-up shows: a pad with its outline, the seat number, the element
 * and battle type marks, and a star with its level. The inner box has a fixed size and is centred,
 * so in a seat of 203 by 187 it begins at 12.5, 21.5 and its contents keep their size.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../../commonUI/text';

/**
 * Shared by outline and pad so that the two stay aligned.
 */
const PAD = { x: 5, y: 66, width: 168, height: 64 } as const;

/** Seats differ in size. Each shows its contents in the middle and at the left, where no other seat covers them. */
export const SeatUI = {
  type: 'Box',
  child: [
    {
      type: 'Box',
      props: { centerX: 0, centerY: 0, width: 178, height: 144 },
      child: [
        { type: 'Image', props: { ...PAD, skin: 'battleArray/outline.png' } },
        { type: 'Image', props: { ...PAD, var: 'bg', skin: 'battleArray/pad.png' } },
        label('num', { ...outlined('green', 30), ...CENTRED, x: 8, y: 68, width: 40, height: 40 }),
        { type: 'Image', props: { var: 'pro', x: 10, y: 100, width: 36, height: 36 } },
        { type: 'Image', props: { var: 'battleType', x: 45, y: 104, width: 30, height: 30 } },
        {
          type: 'Image',
          props: { var: 'starBg', skin: 'battleArray/star.png', x: 72, y: 104, width: 30, height: 30 },
        },
        label('starLv', { ...outlined('yellow', 22), x: 97, y: 108 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
