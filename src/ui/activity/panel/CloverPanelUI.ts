/*
 * Lays out three claim cards side by side over a background picture. Each card numbers its fields
 * from its argument, so claim(2, ...) yields txtTime2, item2 and btn2. The prices of the second
 * and third card are siblings of the cards, not children, and start hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { costLine, itemCell } from '../../commonUI/items';
import { CENTRED, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { FRAME, picture } from '../parts';

/**
 * Cards start 238 apart, which leaves a gap of 14 between them.
 */
const CARD = { y: 208, width: 224, height: 356 } as const;

/** One of the day's three claims, with its parts numbered. */
const claim = <const N extends 1 | 2 | 3>(n: N, x: number, title: string, sign: string, face: string) =>
  ({
    type: 'Box',
    props: { ...CARD, x },
    child: [
      ground('cream', { width: CARD.width, height: CARD.height }),
      picture(sign, { x: 14, y: 10, width: 58, height: 58 }),
      words(title, { x: 78, y: 24, fontSize: 28 }),
      label(`txtTime${n}`, { ...CENTRED, y: 68, width: CARD.width, height: 30 }),
      itemCell(`item${n}`, { x: 44, y: 100 }, 0.9),
      {
        type: 'VelaButton',
        props: {
          var: `btn${n}`,
          skin: 'commonBtn/btn_l_y.png',
          sizeGrid: '0,30,0,30',
          fontSkin: `commonBtn/${face}.png`,
          fontY: 10,
          x: CARD.width / 2,
          y: 308,
          width: 135,
          height: 62,
          isScale: true,
        },
      },
    ],
  }) as const;

/**
 * Takes the x of its card, which must be the same number as in the matching claim call. An inset
 * of 52 centres the price, since 52 + 120 + 52 is 224, the card's width.
 */
const price = <const Name extends string>(name: Name, cardX: number) =>
  costLine(name, { x: cardX + 52, y: CARD.y + 230, width: 120, visible: false });

export const CloverPanelUI = {
  type: 'View',
  props: FRAME,
  child: [
    {
      type: 'Image',
      props: { skin: 'unpack/activity/cloverBg.png', x: 30, y: 30, width: 1020, height: 562 },
    },
    claim(1, 328, '每日一份', 'signDaily', 'btn_get'),
    claim(2, 566, '午间加餐', 'signNoon', 'btn_bulin2'),
    claim(3, 804, '傍晚加餐', 'signEvening', 'btn_bulin'),
    price('cost2', 566),
    price('cost3', 804),
  ],
} as const satisfies ViewDescription;
