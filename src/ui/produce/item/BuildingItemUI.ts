/*
 * Draws one card of the production list, with a name, a picture, a level, two lines of figures, a
 * row for counts or a cost, and a foot. Several parts take the same place: the buttons and states
 * at the foot, the two corner buttons, and the cost row over the count row. The code that fills a
 * card therefore has to choose which of them are visible. The lock boxes are siblings of boxMain,
 * not children, so a change to boxMain leaves them as they are.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The card body is 395 high and the whole card 413. The selection pointer starts at y 390, so it
 * hangs below the body, and its top 5 pixels lie under the body, which is drawn later.
 */
const WIDTH = 227;
/**
 * Spans the card from edge to edge, so a text of any length is centred on it. It sets no x, so it
 * works in boxMain and in boxIng, which both start at the left edge of the card.
 */
const across = { ...CENTRED, width: WIDTH } as const;
/** The bottom of the card, which shows one button or one state. */
const foot = { x: 113, y: 350, width: 156, height: 58, sound: 'normal' } as const;
/**
 * The info and the upgrade button both use this spot, so they are alternatives.
 */
const corner = { x: 192, y: 82, isScale: true, sound: 'normal' } as const;
/**
 * Centres the lock boxes: 16 on the left, 195 wide, and 227 - 211 = 16 on the right. Their inner
 * parts repeat the width of 195, so change them together.
 */
const lock = { x: 16, width: 195 } as const;

/**
 * Builds a fixed icon without a var, so other code gets no handle on it. For example,
 * sign('clock', 30, 249) shows produce/clock.png at that place. Its label starts at x 66, which is
 * 30 + 30 and a gap of 6. The count and cost rows use 36 inside a box at x 30, so their numbers
 * line up with the figures above.
 */
const sign = (skin: string, x: number, y: number) =>
  ({ type: 'Image', props: { skin: `produce/${skin}.png`, x, y, width: 30, height: 30 } }) as const;

/** An icon with a number beside it. */
const count = <const Box extends string, const Text extends string>(
  box: Box,
  text: Text,
  skin: string,
  x: number,
) =>
  ({
    type: 'Box',
    props: { var: box, x, y: 284, width: 90, height: 30 },
    child: [sign(skin, 0, 0), label(text, { x: 36, height: 30, valign: 'middle' })],
  }) as const;

/** The card of a flower kind or a workshop. */
export const BuildingItemUI = {
  type: 'Box',
  props: { width: WIDTH, height: 413 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgSel', skin: 'produce/pointer.png', x: 95, y: 390, width: 36, height: 22 },
    },
    {
      type: 'Box',
      props: { var: 'boxMain', width: WIDTH, height: 395 },
      child: [
        { type: 'Image', props: { var: 'imgBg', skin: 'produce/bgNormal.png', width: WIDTH, height: 395 } },
        label('txName', { ...across, y: 14, height: 34, fontSize: 25 }),
        {
          type: 'Image',
          props: { var: 'ico', x: 113, y: 132, width: 140, height: 140, anchorX: 0.5, anchorY: 0.5 },
        },
        { type: 'Image', props: { skin: 'produce/badge.png', x: 12, y: 58, width: 46, height: 46 } },
        label('txLv', { ...CENTRED, ...outlined('yellow', 20), x: 12, y: 58, width: 46, height: 44 }),
        sign('stack', 30, 214),
        label('txLimit', { x: 66, y: 214, height: 30, valign: 'middle' }),
        sign('clock', 30, 249),
        label('txTime', { x: 66, y: 249, height: 30, valign: 'middle' }),
        count('boxFlower', 'txtSeedNum', 'seeds', 30),
        count('boxFlowerGrow', 'txtFlowerGrowNum', 'planted', 128),
        {
          type: 'Box',
          props: { var: 'boxIng', y: 312, width: WIDTH, height: 64 },
          child: [
            words('正在生产', { ...across, height: 28, color: INK.good }),
            label('txProTime', { ...across, y: 30, height: 32, fontSize: 26, bold: true, color: INK.good }),
          ],
        },
        {
          type: 'Image',
          props: { var: 'imgLeisure', skin: 'produce/leisure.png', x: 43, y: 322, width: 140, height: 48 },
        },
        {
          type: 'Box',
          props: { var: 'cost', x: 30, y: 284, width: 170, height: 30 },
          child: [sign('beans', 0, 0), label('txCost', { x: 36, height: 30, valign: 'middle' })],
        },
        { type: 'VelaButton', props: { ...corner, var: 'btnInfo', skin: 'produce/info.png' } },
        { type: 'VelaButton', props: { ...corner, var: 'btnLv', skin: 'produce/raise.png' } },
        button('btnGet', '获取', 'blue', foot),
        button('btnPlace', '放置', 'green', foot),
        button('btnBuy', '购买', 'yellow', foot),
      ],
    },
    {
      type: 'Box',
      props: { ...lock, var: 'boxLock', y: 318, height: 66 },
      child: [
        ground('rose', { width: 195, height: 66 }),
        words('解锁条件', { ...CENTRED, width: 195, y: 6, height: 26, fontSize: 20, color: INK.soft }),
        label('txtUnlockCondition', {
          ...CENTRED,
          width: 195,
          y: 31,
          height: 28,
          fontSize: 20,
          color: INK.bad,
        }),
      ],
    },
    {
      type: 'Box',
      props: { ...lock, var: 'boxBuildLock', y: 324, height: 54 },
      child: [
        ground('rose', { width: 195, height: 54 }),
        label('txBuildLimit', { ...CENTRED, width: 195, height: 54, fontSize: 20, color: INK.bad }),
      ],
    },
  ],
} as const satisfies ViewDescription;
