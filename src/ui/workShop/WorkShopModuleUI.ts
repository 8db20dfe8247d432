/*
 * Lays out the workshop screen: a preview on the left, a list of items on the right, a row of
 * blueprints at the bottom and a filter menu above that row. The blueprint list creates its
 * entries from `WorkShopItemUI`, and the other named nodes wait for the using code to fill them.
 * `txtHint` asks for a choice of blueprint and overlaps the place of `imgBig`, so the two belong
 * to different states. The filter choices in `boxTab` start hidden, and nothing here opens them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { emptyNote } from '../commonUI/emptyNote';
import { itemList } from '../commonUI/items';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { WorkShopItemUI } from './items/WorkShopItemUI';

/**
 * Shared by the menu button and its choices, and `boxTab` takes its width from here too, so that
 * the opened choices line up with the button.
 */
const MENU = { width: 190, height: 52 } as const;

/**
 * Builds one filter choice. `place` counts from 0 at the top, and the step of 56 is the height of
 * 52 plus a gap of 4. Choice 2 thus starts at 112 and ends at 164, which is exactly the height of
 * `boxTab`. That box starts at 300 and ends at 464, 6 above the menu button, so a fourth choice
 * would need a taller box that starts higher up.
 */
const choice = <const Name extends string>(name: Name, text: string, place: number) =>
  ({
    type: 'Box',
    props: { ...MENU, var: name, y: place * 56, mouseEnabled: true },
    child: [ground('paper', MENU), words(text, { ...CENTRED, ...MENU })],
  }) as const;

/** The artisan house: blueprints at the bottom, and the selected decoration with its materials above them. */
export const WorkShopModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    ground('window', { x: 280, y: 92, width: 540, height: 430 }),
    ground('cream', { x: 312, y: 124, width: 60, height: 366 }),
    {
      type: 'Clip',
      props: {
        var: 'imgType',
        skin: 'workShop/putType.png',
        clipX: 3,
        x: 318,
        y: 136,
        width: 48,
        height: 48,
      },
    },
    label('txtName', { x: 327, y: 200, width: 30, wordWrap: true, leading: 8, fontSize: 28, bold: true }),
    { type: 'Image', props: { var: 'imgBig', x: 436, y: 130, width: 300, height: 300 } },
    emptyNote('txtHint', '请在下方选择一张图纸', { x: 386, y: 110, width: 400, height: 400 }),
    label('txtNum', { ...CENTRED, x: 436, y: 444, width: 300, height: 36, fontSize: 24, color: INK.soft }),

    ground('window', { x: 840, y: 92, width: 360, height: 430 }),
    label('txtRightTitle', { ...CENTRED, x: 840, y: 114, width: 360, height: 40, fontSize: 26 }),
    ground('inset', { x: 872, y: 158, width: 296, height: 264 }),
    {
      type: 'Box',
      props: { x: 872, y: 158, width: 296, height: 264 },
      child: [itemList('listRight', { centerX: 0, centerY: 0, repeatX: 2, spaceX: 24 }, 0.72)],
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnRight',
        skin: 'commonBtn/btn_l_y.png',
        fontSkin: 'workShop/l_y_xuexi.png',
        x: 1020,
        y: 464,
        width: 180,
        height: 70,
        fontX: 26,
        fontY: 13,
        sizeGrid: '0,30,0,30',
        isScale: true,
      },
    },

    ground('cream', { x: 40, y: 534, width: 1254, height: 206 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 52,
        y: 546,
        width: 1230,
        height: 183,
        repeatY: 1,
        spaceX: -14,
        hScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: WorkShopItemUI } }],
    },

    {
      type: 'Box',
      props: { ...MENU, var: 'boxMenu', x: 56, y: 470, mouseEnabled: true },
      child: [
        ground('cream', MENU),
        label('txtTab', { ...CENTRED, ...MENU, width: 150, bold: true }),
        {
          type: 'Image',
          props: {
            var: 'imgArrow',
            skin: 'workShop/menu.png',
            x: 160,
            y: 26,
            width: 32,
            height: 34,
            anchorX: 0.5,
            anchorY: 0.5,
          },
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxTab', x: 56, y: 300, width: MENU.width, height: 164, visible: false },
      child: [
        choice('imgTab_0', '所有装饰', 0),
        choice('imgTab_1', '已学习', 1),
        choice('imgTab_2', '未学习', 2),
      ],
    },
    ...screenHead('工匠小屋', 'btnClose'),
  ],
} as const satisfies ViewDescription;
