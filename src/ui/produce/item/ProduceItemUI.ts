/*
 * Draws a slot with a picture, a shade for progress, a waiting mark and a line of text below. The
 * pie is the mask of the shade, so the shade shows only where the pie covers it. It starts as a
 * full circle from the top, -90 to 270 degrees, and a narrower angle uncovers the picture. The
 * time and the harvest text overlap below the slot, so they are alternatives.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../../commonUI/text';

/**
 * Keeps the box, the background and the shade the same size. The icon is 110 * 0.55 = 60.5 wide
 * and centred at 36, so it stays within the slot.
 */
const SLOT = { width: 72, height: 72 } as const;

/** One product of a queue, or one planted flower. */
export const ProduceItemUI = {
  type: 'Box',
  props: { width: 88, height: 108 },
  child: [
    {
      type: 'Box',
      props: { ...SLOT, x: 8, y: 12 },
      child: [
        { type: 'Image', props: { ...SLOT, skin: 'produce/slot.png' } },
        {
          type: 'Image',
          props: {
            var: 'ico',
            x: 36,
            y: 36,
            width: 110,
            height: 110,
            anchorX: 0.5,
            anchorY: 0.5,
            scaleX: 0.55,
            scaleY: 0.55,
          },
        },
        {
          type: 'Image',
          props: { ...SLOT, var: 'imgMask', skin: 'produce/shade.png' },
          child: [
            {
              type: 'Pie',
              props: {
                var: 'pie',
                renderType: 'mask',
                x: 36,
                y: 36,
                radius: 50,
                startAngle: -90,
                endAngle: 270,
              },
            },
          ],
        },
        {
          type: 'Image',
          props: { var: 'wait', skin: 'produce/wait.png', x: 18, y: 18, width: 36, height: 36 },
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxTime', y: 85, width: 88, height: 23 },
      child: [label('txTime', { ...CENTRED, width: 88, height: 23, fontSize: 18, bold: true })],
    },
    label('mcGetState', {
      ...CENTRED,
      ...outlined('green', 20),
      text: '可收获',
      y: 78,
      width: 88,
      height: 30,
    }),
  ],
} as const satisfies ViewDescription;
