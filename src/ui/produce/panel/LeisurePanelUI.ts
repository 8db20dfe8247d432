import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemCell, itemList } from '../../commonUI/items';
import { CENTRED, label } from '../../commonUI/text';
import { STRIP } from './strip';

const CELL_SCALE = 0.68;

/** With fewer than three materials, arrows fill the free places. The first arrow is next to the product. */
const arrow = <const Name extends string>(name: Name, x: number) =>
  ({
    type: 'Image',
    props: { var: name, skin: 'produce/arrow.png', x, y: 38, width: 40, height: 44 },
  }) as const;

/** The recipe of an idle workshop. */
export const LeisurePanelUI = {
  type: 'View',
  props: { ...STRIP, mouseThrough: true },
  child: [
    itemList('list', { x: 30, y: 11, spaceX: 10 }, CELL_SCALE),
    arrow('mcArrow_0', 392),
    arrow('mcArrow_1', 282),
    arrow('mcArrow_2', 172),
    itemCell('mcOutGood', { x: 470, y: 11 }, CELL_SCALE),
    {
      type: 'Box',
      props: { var: 'boxProduce', x: 610, width: 210, height: STRIP.height },
      child: [
        button('btnPro', '生产', 'yellow', { x: 105, y: 54, width: 160, height: 64, sound: 'sure' }),
        label('txTime', { ...CENTRED, y: 92, width: 210, height: 28, fontSize: 20 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
