/*
 * Builds the bag tab: four category switches at the left, a scrolling grid of items in the middle,
 * and a detail box for one item. The detail box is a child of this view but lies outside it: x
 * -500 from the panel's 560 puts it at 60 on the screen, and with a width of 480 it ends 20 before
 * the panel. The grid takes its cells from ItemRenderUI.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { scrollTrack } from '../commonUI/scrollTrack';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { ItemRenderUI } from './ItemRenderUI';
import { PANEL } from './panel';

/**
 * Makes a category switch with two frames, placed by index: 56 high and 66 apart, so index 3
 * starts at 44 + 3 * 66 = 242. The const type parameter keeps the var name as a literal type.
 */
const kind = <const Name extends string>(name: Name, text: string, index: number) =>
  ({
    type: 'Clip',
    props: {
      var: name,
      skin: 'selfInfo/kind.png',
      clipY: 2,
      x: 28,
      y: 44 + index * 66,
      width: 92,
      height: 56,
    },
    child: [words(text, { ...CENTRED, width: 92, height: 52 })],
  }) as const;

/**
 * The list of ways to get an item and the note that there are none start at the same point, so one
 * must be hidden while the other shows.
 */
const WAYS = { x: 44, y: 322 } as const;

/** To the left of the window, where the other tabs show the figure. */
const detail = {
  type: 'Box',
  props: { var: 'boxDetail', x: -500 },
  child: [
    ground('window', { width: 480, height: PANEL.height }),
    { type: 'Image', props: { var: 'imgIconBg', x: 38, y: 38, width: 124, height: 124 } },
    { type: 'Image', props: { var: 'imgIcon', x: 50, y: 48, width: 100, height: 100 } },
    label('txtName', { x: 180, y: 42, fontSize: 30 }),
    words('拥有', { x: 180, y: 90, color: INK.soft }),
    label('txtNum', { x: 238, y: 90 }),
    words('单价', { x: 180, y: 128, color: INK.soft }),
    { type: 'Image', props: { var: 'imgBean', x: 232, y: 121, width: 36, height: 36 } },
    label('txtPrice', { x: 274, y: 128 }),
    ground('inset', { x: 36, y: 176, width: 408, height: 100 }),
    label('txtItemIntro', { x: 54, y: 190, width: 372, fontSize: 20, leading: 6, wordWrap: true }),
    words('获得途径', { x: 44, y: 290, color: INK.soft }),
    {
      type: 'List',
      props: { ...WAYS, var: 'listGetWay', repeatX: 2, repeatY: 2, spaceX: 8, spaceY: 4 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 192, height: 38 },
          child: [
            {
              type: 'Image',
              props: { skin: 'commonUI/capsule.png', width: 192, height: 36, sizeGrid: '0,18,0,18' },
            },
            label('txtWay', { ...CENTRED, width: 192, height: 36, fontSize: 20 }),
          ],
        },
      ],
    },
    { type: 'Box', props: { ...WAYS, var: 'boxNoGetWay' }, child: [words('暂无获得途径', { y: 8 })] },
    button('btnSell', '出售', 'yellow', { x: 140, y: 448, height: 64 }),
    button('btnUse', '使用', 'green', { x: 340, y: 448, height: 64 }),
  ],
} as const;

/**
 * The list fits its cells exactly: five of 106 make 530, and four rows of 104 with gaps of 2 make
 * 422. A change to the size of ItemRenderUI therefore needs new numbers here. The scroll track
 * stands at 668, just right of the list's edge at 664. The empty text has the same x and width as
 * the inset, which centres it there.
 */
export const bagTabUI = {
  type: 'View',
  props: PANEL,
  child: [
    kind('tab_0', '全部', 0),
    kind('tab_1', '道具', 1),
    kind('tab_2', '碎片', 2),
    kind('tab_3', '精灵', 3),
    { type: 'Image', props: { var: 'imgRed', skin: 'commonRes/red.png', x: 100, y: 38 } },
    ground('inset', { x: 126, y: 34, width: 564, height: 442 }),
    {
      type: 'List',
      props: {
        var: 'listItem',
        x: 134,
        y: 44,
        width: 530,
        height: 422,
        repeatX: 5,
        spaceY: 2,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: ItemRenderUI } }],
    },
    scrollTrack('imgProgress', 'imgBar', { x: 668, y: 52, height: 406 }),
    label('txtEmpty', {
      ...CENTRED,
      text: '这里还什么都没有~',
      x: 126,
      y: 240,
      width: 564,
      fontSize: 26,
      color: INK.soft,
    }),
    detail,
  ],
} as const satisfies ViewDescription;
