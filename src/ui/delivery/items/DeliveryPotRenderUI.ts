/*
 * Describes one flowerpot with five goods boxes on its picture and a sign below it. The sign has
 * four variants, `boxLvLimit`, `boxFilling`, `boxDelivering` and `boxReward`, which all lie at the
 * same spot. None is hidden here, so the code that fills the view has to show just the one that
 * fits the pot's state.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { GoodsBoxUI } from './GoodsBoxUI';

/**
 * A centred line across the whole pot. It is spread first, so that later keys can narrow it: the
 * row with `txtTime` has three parts that meet at 18 + 104 = 122 and 122 + 136 = 258.
 */
const LINE = { ...CENTRED, width: 400, height: 30 } as const;
const SMALL = { ...LINE, fontSize: 19, color: INK.soft } as const;
/**
 * The signs start at the lower edge of the pot's picture, and their children count from there: the
 * lock at y -232 is at 408 - 232 = 176, on the pot itself.
 */
const SIGN = { y: 408, width: 400 } as const;

/**
 * The boxes take no presses, which are left to what lies beneath. They are 76 wide and 77 or 78
 * apart, three below and two above, with each upper one over the gap between two lower ones.
 */
const goodsBox = <const Name extends string>(name: Name, x: number, y: number) =>
  ({ type: 'Box', props: { var: name, x, y, runtime: GoodsBoxUI, mouseEnabled: false } }) as const;

export const DeliveryPotRenderUI = {
  type: 'View',
  props: { width: 400, height: 630 },
  child: [
    { type: 'Image', props: { var: 'imgDetail', skin: 'delivery/flowerpot.png', width: 400, height: 410 } },
    goodsBox('rwd_0', 85, 214),
    goodsBox('rwd_1', 162, 214),
    goodsBox('rwd_2', 239, 214),
    goodsBox('rwd_3', 123, 141),
    goodsBox('rwd_4', 201, 141),
    {
      type: 'Box',
      props: { ...SIGN, var: 'boxLvLimit' },
      child: [
        { type: 'Image', props: { skin: 'delivery/lock.png', x: 152, y: -232 } },
        ground('cream', { x: 60, y: 0, width: 280, height: 66 }),
        label('txtLv', { ...LINE, y: 16, fontSize: 26 }),
      ],
    },
    {
      type: 'Box',
      props: { ...SIGN, var: 'boxFilling' },
      child: [
        ground('cream', { x: 40, y: 0, width: 320, height: 96 }),
        label('txtPacked', { ...LINE, y: 16, fontSize: 26 }),
        words('点一点花盆，装好货物吧', { ...SMALL, y: 50 }),
      ],
    },
    {
      type: 'Box',
      props: { ...SIGN, var: 'boxDelivering' },
      child: [
        ground('sky', { x: 4, y: 0, width: 392, height: 176 }),
        words('花精灵快递正在送货中~', { ...LINE, y: 12 }),
        words('花精灵将在', { ...SMALL, x: 18, y: 48, width: 104, align: 'right' }),
        label('txtTime', { ...LINE, x: 122, y: 47, width: 136, fontSize: 28, color: INK.bad }),
        words('之后回到驿站', { ...SMALL, x: 258, y: 48, width: 124, align: 'left' }),
        words('花精灵会带来Veridan大陆居民', { ...SMALL, y: 82 }),
        words('对Lumeria的谢礼哦~', { ...SMALL, y: 108 }),
        button('btnReturn', '立即返回', 'blue', { x: 200, y: 176, height: 62 }),
      ],
    },
    {
      type: 'Box',
      props: { ...SIGN, var: 'boxReward' },
      child: [
        ground('rose', { x: 4, y: 0, width: 392, height: 176 }),
        words('谢礼送到啦！', { ...LINE, y: 14, fontSize: 24 }),
        itemList('listReward', { y: 56, width: 760, height: 150 }, 0.5),
        button('btnReward', '领取', 'yellow', { x: 200, y: 176, height: 62 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
