import type { ViewDescription } from '#engine/view/ViewDescription';
import { listOf } from '../../commonUI/nodes';
import { label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';
import { DonateItemUI } from '../item/DonateItemUI';

/** The three kinds of donation. The panel is so high up that a tap which closed a reward cannot hit one of them. */
export const DonatePanelUI = {
  type: 'View',
  props: { width: 940, height: 600, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { width: 940, height: 532 },
      child: [
        ...popupWindow('家族捐献'),
        listOf('list', DonateItemUI, { x: 58, y: 56, repeatX: 3, repeatY: 1, spaceX: 22 }),
        {
          type: 'HTMLDivElement',
          props: { var: 'htmlTx', x: 240, y: 456, width: 360, fontSize: 22, align: 'right' },
        },
        {
          type: 'Box',
          props: { var: 'boxVip', x: 612, y: 444 },
          child: [
            ground('lilac', { width: 92, height: 48 }),
            words('VIP', { x: 14, y: 13 }),
            label('vipLv', { x: 50, y: 13, width: 32, align: 'center' }),
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
