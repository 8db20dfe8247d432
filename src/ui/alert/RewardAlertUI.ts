import type { ViewDescription } from '#engine/view/ViewDescription';
import { paper } from '../commonUI/windowParts';

/** A new decoration. */
export const RewardAlertUI = {
  type: 'View',
  props: { width: 480, height: 340 },
  child: [
    paper,
    {
      type: 'Image',
      props: { skin: 'alert/shine.png', x: 240, y: 140, width: 240, height: 240, anchorX: 0.5, anchorY: 0.5 },
    },
    {
      type: 'Image',
      props: { var: 'ico', x: 240, y: 140, width: 150, height: 150, anchorX: 0.5, anchorY: 0.5 },
    },
    {
      type: 'Label',
      props: { var: 'txt', x: 30, y: 256, width: 420, align: 'center', fontSize: 26 },
    },
    {
      type: 'Label',
      props: {
        y: 362,
        width: 480,
        align: 'center',
        fontSize: 22,
        color: '#ffffff',
        text: '点击空白处继续',
      },
    },
  ],
} as const satisfies ViewDescription;
