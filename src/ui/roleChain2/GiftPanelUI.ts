import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { closeButton, ground, paper } from '../commonUI/windowParts';
import { HeartUI } from './HeartUI';

export const GiftPanelUI = {
  type: 'View',
  props: { width: 690, height: 240 },
  child: [
    paper,
    words('赠礼', { ...outlined('pink', 30), ...CENTRED, x: 26, y: 30, width: 140 }),
    { type: 'Box', props: { var: 'spFavor', x: 48, y: 80, runtime: HeartUI } },
    label('txtExp', { ...CENTRED, x: 22, y: 172, width: 148, fontSize: 20 }),
    label('txtEmpty', { ...CENTRED, text: '还没有礼物，去完成订单吧', x: 174, y: 106, width: 484 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 174,
        y: 38,
        width: 484,
        height: 166,
        repeatY: 1,
        spaceX: 10,
        hScrollBarSkin: '',
      },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 130, height: 166 },
          child: [
            ground('rose', { width: 130, height: 166 }),
            { type: 'Image', props: { var: 'img', x: 21, y: 10, width: 88, height: 88 } },
            label('txtName', { ...CENTRED, y: 102, width: 130, fontSize: 20 }),
            label('txtNum', { ...CENTRED, y: 130, width: 130, fontSize: 20 }),
          ],
        },
      ],
    },
    closeButton,
  ],
} as const satisfies ViewDescription;
