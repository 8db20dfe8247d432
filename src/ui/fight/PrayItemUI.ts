/*
 * Stacks a prayer's frame, its icon, a dark pie and the countdown digits, in that order, so the
 * digits stay readable over the shade. boxTip is hidden at first and anchored at its foot, so it
 * grows upwards if its height changes. Its ground follows, since it is tied to all four sides.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * One centre for frame, icon and digits; the pie repeats the same point.
 */
const MIDDLE = { x: 56, y: 48, anchorX: 0.5, anchorY: 0.5 } as const;

export const PrayItemUI = {
  type: 'Box',
  props: { width: 112, height: 100 },
  child: [
    { type: 'Image', props: { ...MIDDLE, skin: 'fight/prayFrame.png', width: 104, height: 104 } },
    { type: 'Image', props: { ...MIDDLE, var: 'ico', width: 92, height: 92 } },
    {
      type: 'Pie',
      props: { var: 'spMask', x: 56, y: 48, radius: 45, endAngle: 270, fillColor: '#000000', alpha: 0.5 },
    },
    { type: 'FontClip', props: { ...MIDDLE, var: 'cdTime', skin: 'fight/small.png', sheet: '0123456789' } },
    {
      type: 'Box',
      props: { var: 'boxTip', x: -130, y: -10, width: 270, height: 120, anchorY: 1, visible: false },
      child: [
        ground('cream', { left: 0, right: 0, top: 0, bottom: 0 }),
        label('txtTip', {
          x: 16,
          y: 16,
          width: 238,
          fontSize: 20,
          leading: 4,
          wordWrap: true,
          align: 'center',
        }),
      ],
    },
  ],
} as const satisfies ViewDescription;
