/*
 * Builds the detail view of a suit: a description, a grid of its pieces with a mark for those
 * owned, and a bottom row with the price and a buy button or the text that it is owned. Around the
 * window, clicks pass through to what lies below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card } from '../clothTab/rackParts';
import { button } from '../commonUI/controls';
import { CENTRED, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { coinLine } from './coinLine';

/**
 * Five cells of 130 with gaps of 10 fill the 690, and three rows of 134 with gaps of 7 fill the
 * 416. The description is cut at a height of 64, enough for two lines of 24. mcSuitHaveState lies
 * within the area of mcSuitBuyCon, so only one of them should be shown.
 */
export const DetailPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    ground('window', { x: 540, y: 86, width: 770, height: 650 }),
    label('txtDes', {
      x: 580,
      y: 122,
      width: 690,
      height: 64,
      fontSize: 24,
      wordWrap: true,
      leading: 6,
      overflow: 'hidden',
    }),
    ground('inset', { x: 568, y: 192, width: 714, height: 436 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 580,
        y: 202,
        width: 690,
        height: 416,
        repeatX: 5,
        spaceX: 10,
        spaceY: 7,
        vScrollBarSkin: '',
      },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 130, height: 134 },
          child: [
            card,
            { type: 'Image', props: { var: 'img', centerX: 0, y: 8, width: 88, height: 88 } },
            label('txtType', { ...CENTRED, y: 96, width: 130, height: 30, fontSize: 20 }),
            { type: 'Image', props: { var: 'mcHave', skin: 'sellStore/yiyongyou.png', centerX: 0, y: 66 } },
          ],
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'mcSuitBuyCon', x: 800, y: 638, width: 480, height: 70 },
      child: [
        coinLine('imgCoin1', 'txtCoin1', { y: 14 }),
        coinLine('imgCoin2', 'txtCoin2', { x: 160, y: 14 }),
        button('btnBuy', '整套购买', 'yellow', { x: 386, y: 35 }),
      ],
    },
    label('mcSuitHaveState', { ...outlined('green', 34), text: '已拥有', x: 1130, y: 652 }),
    button('btnClose', '返回', 'blue', { x: 660, y: 673 }),
  ],
} as const satisfies ViewDescription;
