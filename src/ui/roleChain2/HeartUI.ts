import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../commonUI/text';

export const HeartUI = {
  type: 'Box',
  props: { width: 96, height: 84 },
  child: [
    { type: 'Image', props: { skin: 'roleChain2/heartEmpty.png', width: 96, height: 84 } },
    {
      type: 'Image',
      props: { skin: 'roleChain2/heart.png', width: 96, height: 84 },
      child: [
        {
          type: 'Rect',
          props: { var: 'level', renderType: 'mask', width: 96, height: 84, fillColor: '#ffffff' },
        },
      ],
    },
    label('txtLv', { ...outlined('pink', 30), ...CENTRED, width: 96, height: 74 }),
  ],
} as const satisfies ViewDescription;
