/*
 * Lays out the money shop as one constant tree for a screen of 1334 by 750. boxCharge and boxAds
 * cover the same area on the left and neither starts hidden, so which one shows has to be decided
 * at run time. vipColumn stands outside both boxes, so switching between them leaves it alone. The
 * constants and medal keep parts that must line up on the same numbers. The var names are the
 * handles to the nodes; "as const" keeps them as literal types, and "satisfies" checks the tree
 * without widening them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { listOf, MIDDLE, picture } from '../commonUI/nodes';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { ChargeRenderUI } from './ChargeRenderUI';

/**
 * Width of the VIP column and of the text lines in it, so their centred text falls on its middle
 * at 98. The medals and the track have x values worked out by hand for that middle and must be
 * moved if this changes.
 */
const COLUMN = 196;
/**
 * Size of both the fill and its mask, which have to match so that the mask can uncover the whole
 * fill. The track of 38 by 228 leaves an edge of 4 around it.
 */
const BAR = { width: 30, height: 220 } as const;
/**
 * Both dots sit 10 to the right of their arrow's x and 34 above its y, so an arrow can't be moved
 * without its dot.
 */
const DOT = { skin: 'moneyShop/dot.png', y: 328, width: 26, height: 26 } as const;
/**
 * The arrows stand at 82 and 1046, each 482 from 564, which is the middle of both the window and
 * imgAds.
 */
const ARROW = { y: 362, width: 64, height: 64, isScale: true } as const;

/**
 * The label is a child of the medal, so its position counts from the medal's corner and the two
 * move together. The const type parameter keeps the name as a literal type. At x 72 a width of 52
 * is centred on 98.
 */
const medal = <const Name extends string>(name: Name, y: number) =>
  ({
    type: 'Image',
    props: { skin: 'moneyShop/medal.png', x: 72, y, width: 52, height: 52 },
    child: [label(name, { ...CENTRED, ...outlined('yellow', 24), width: 52, height: 50 })],
  }) as const;

/**
 * The child list comes after the spread of ground, so it is the one that counts. The mask is a
 * child of the fill and has no offset, so it starts out covering all of it. The medals overlap the
 * ends of the fill by 2: it runs from 136 to 356, while vipNext ends at 138 and vipNow begins at
 * 354. boxFull holds two lines so that they can be shown or hidden together.
 */
const vipColumn = {
  ...ground('window', { x: 1118, y: 92, width: COLUMN, height: 556 }),
  child: [
    picture('imgCrown', { skin: 'moneyShop/crown.png', x: 26, y: 24, width: 50, height: 50 }),
    words('VIP', { ...outlined('yellow', 26), x: 78, y: 38 }),
    label('txtVip', { ...outlined('yellow', 34), x: 130, y: 32 }),
    picture('imgTrack', { skin: 'moneyShop/track.png', x: 79, y: 132, width: 38, height: 228 }),
    {
      ...picture('imgProgress', { ...BAR, skin: 'moneyShop/fill.png', x: 83, y: 136 }),
      child: [{ type: 'Rect', props: { ...BAR, var: 'imgMask', renderType: 'mask' } }],
    },
    medal('vipNext', 86),
    medal('vipNow', 354),
    picture('imgBar', { ...MIDDLE, skin: 'moneyShop/marker.png', x: 136, width: 28, height: 30 }),
    label('txtProgress', { y: 414, width: COLUMN, align: 'center' }),
    {
      type: 'Box',
      props: { var: 'boxFull', y: 456 },
      child: [
        { type: 'HTMLDivElement', props: { var: 'txtNeed', width: COLUMN, fontSize: 20, align: 'center' } },
        {
          type: 'HTMLDivElement',
          props: { var: 'txtNext', y: 30, width: COLUMN, fontSize: 20, align: 'center' },
        },
      ],
    },
  ],
} as const;

/** Two pages, for the products and for the VIP levels, and the progress to the next level beside them. */
export const MoneyShopModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxCharge' },
      child: [
        picture('imgShower', { skin: 'unpack/moneyShop/shower.png', y: 110, width: 340, height: 620 }),
        ground('window', { x: 336, y: 92, width: 772, height: 642 }),
        listOf('list', ChargeRenderUI, {
          x: 368,
          y: 123,
          width: 708,
          height: 580,
          repeatX: 3,
          spaceX: 12,
          spaceY: 12,
          vScrollBarSkin: '',
        }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxAds' },
      child: [
        ground('window', { x: 20, y: 92, width: 1088, height: 642 }),
        picture('imgAds', { x: 124, y: 124, width: 880, height: 490 }),
        { type: 'VelaButton', props: { ...ARROW, var: 'btnPrev', skin: 'moneyShop/prev.png', x: 82 } },
        { type: 'VelaButton', props: { ...ARROW, var: 'btnNext', skin: 'moneyShop/next.png', x: 1046 } },
        picture('imgPrevRed', { ...DOT, x: 92 }),
        picture('imgNextRed', { ...DOT, x: 1056 }),
        label('txtPage', { ...CENTRED, x: 234, y: 642, width: 100, height: 40, fontSize: 28 }),
        button('btnGetReward', '领取奖励', 'yellow', { x: 724, y: 662, width: 210 }),
      ],
    },
    vipColumn,
    {
      type: 'VelaButton',
      props: {
        var: 'btnTab',
        skin: 'moneyShop/toggle.png',
        x: 1216,
        y: 696,
        width: 190,
        height: 72,
        isScale: true,
      },
      child: [picture('imgTab', { x: 15, y: 12, width: 160, height: 42 })],
    },
    {
      type: 'VelaButton',
      props: { var: 'imgRed', x: 1286, y: 656, width: 25, height: 27, redPoint: '5001' },
    },
    ...screenHead('灵豆商店', 'btnClose'),
  ],
} as const satisfies ViewDescription;
