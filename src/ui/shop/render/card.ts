import type { NodeDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { BuyMoneyPanelUI } from '../panel/BuyMoneyPanelUI';

const SIZE = { width: 230, height: 420 } as const;
const LINE = { ...CENTRED, width: SIZE.width } as const;

/** The middle of the picture of the item. */
export const SHOWCASE = { x: 115, y: 152, anchorX: 0.5, anchorY: 0.5 } as const;
/** The line of small print below it. */
export const NOTE = { ...LINE, y: 248, height: 30, fontSize: 20, color: INK.soft } as const;

/** Where a seed or a workshop can be placed, and the icon that shows its product. */
export const makerParts = [
  label('typeText', NOTE),
  label('conditionText', { ...NOTE, y: 212 }),
  {
    type: 'Image',
    props: {
      var: 'mcShowTips',
      name: 'mcShowTips',
      skin: 'shop/tips.png',
      x: 168,
      y: 66,
      width: 42,
      height: 42,
    },
  },
] as const;

/** A card of the shop: name, price, button and the reason for a lock. `parts` are added to it. */
export const card = <const Parts extends readonly NodeDescription[]>(
  tone: 'mint' | 'sky' | 'rose',
  parts: Parts,
) =>
  ({
    type: 'Box',
    props: SIZE,
    child: [
      {
        type: 'Box',
        props: { ...SIZE, var: 'boxMain' },
        child: [
          ground('paper', SIZE),
          ground(tone, { x: 14, y: 60, width: 202, height: 186 }),
          label('nameText', { ...LINE, y: 14, height: 40, fontSize: 25 }),
          ...parts,
          { type: 'Box', props: { var: 'mcMoney_0', x: 35, y: 284, runtime: BuyMoneyPanelUI } },
          button('btnBuy', '购买', 'yellow', { name: 'btnBuy', x: 115, y: 368, width: 164, height: 62 }),
        ],
      },
      {
        type: 'Box',
        props: { var: 'boxLock', x: 14, y: 162, width: 202, height: 84, mouseEnabled: false },
        child: [
          ground('dark', { width: 202, height: 84 }),
          { type: 'Image', props: { skin: 'commonUI/mcLock.png', x: 34, y: 6, width: 36, height: 36 } },
          words('解锁条件', { ...outlined('grey', 21), x: 74, y: 13 }),
          label('txtNum', { ...CENTRED, y: 44, width: 202, height: 30, fontSize: 21, color: '#fff2a8' }),
        ],
      },
    ],
  }) as const;
