import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

const AREA = { width: 460, height: 400 } as const;

export const AwakePanelUI = {
  type: 'View',
  props: { width: 460, height: 590 },
  child: [
    {
      type: 'Box',
      props: { ...AREA, var: 'boxCardCon' },
      child: [{ type: 'Rect', props: { ...AREA, renderType: 'mask', fillColor: '#ffffff' } }],
    },
    {
      type: 'Box',
      props: { var: 'boxCondition', x: 30, y: 404 },
      child: [
        ground('mint', { width: 400, height: 104 }),
        label('txtConditions', { ...CENTRED, width: 400, height: 104, fontSize: 24 }),
      ],
    },
    button('btnAwake', '觉醒', 'yellow', { x: 230, y: 552 }),
    button('btnSetMain', '设为主打', 'green', { x: 230, y: 552, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
