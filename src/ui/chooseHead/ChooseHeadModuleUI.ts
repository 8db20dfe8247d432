/*
 * Describes the window for changing the portrait or its frame. The left side previews the choice
 * and holds its name, condition, price and save button; the right side has two tabs over one
 * shared grid. Code fills that grid for the chosen tab and moves the scroll mark beside it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { costLine } from '../commonUI/items';
import { scrollTrack } from '../commonUI/scrollTrack';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * Its middle, 34 + 290 / 2 = 179, is the x of PREVIEW and btnSave; change them together.
 */
const SIDE = { ...CENTRED, x: 34, width: 290 } as const;
/**
 * Anchoring by the middle stacks plate, head and frame around one point, though they are 184, 160
 * and 210 wide.
 */
const PREVIEW = { x: 179, y: 222, anchorX: 0.5, anchorY: 0.5 } as const;
/**
 * Each use adds an x 120 to the right of its tab: 364 gives 484, and 534 gives 654.
 */
const BADGE = { skin: 'chooseHead/new.png', y: 60, width: 46, height: 34 } as const;

/**
 * boxBuy overlaps txtCondition, and neither starts hidden. Four cells with three gaps fill the
 * list exactly: 4 * 130 + 3 * 30 = 610. The scroll track repeats the list's y and height and must
 * follow them.
 */
export const ChooseHeadModuleUI = {
  type: 'View',
  props: { width: 1060, height: 580 },
  child: [
    ...popupWindow('更换头像'),
    ground('cream', { x: 34, y: 62, width: 290, height: 484 }),
    words('预览', { ...SIDE, y: 82, color: INK.soft }),
    { type: 'Image', props: { ...PREVIEW, skin: 'chooseHead/plate.png', width: 184, height: 184 } },
    { type: 'Image', props: { ...PREVIEW, var: 'imgHead', width: 160, height: 160 } },
    { type: 'Image', props: { ...PREVIEW, var: 'imgFrame', width: 210, height: 210 } },
    label('txtName', { ...SIDE, y: 338, fontSize: 28 }),
    label('txtCondition', {
      ...CENTRED,
      x: 44,
      y: 380,
      width: 270,
      fontSize: 19,
      height: 72,
      leading: 6,
      wordWrap: true,
      color: INK.soft,
    }),
    {
      type: 'Box',
      props: { var: 'boxBuy', x: 48, y: 394 },
      child: [
        costLine('price', { width: 150 }),
        button('btnBuy', '购买', 'yellow', { x: 210, y: 22, width: 106, height: 52 }),
      ],
    },
    button('btnSave', '保存', 'green', { x: 179, y: 496 }),

    tab('clip_head', '头像', { x: 364, y: 66 }),
    tab('clip_frame', '头像框', { x: 534, y: 66 }),
    ground('inset', { x: 340, y: 120, width: 686, height: 426 }),
    { type: 'Image', props: { ...BADGE, var: 'imgNewHead', x: 484 } },
    { type: 'Image', props: { ...BADGE, var: 'imgNewFrame', x: 654 } },
    {
      type: 'List',
      props: {
        var: 'list',
        x: 368,
        y: 141,
        width: 610,
        height: 384,
        repeatX: 4,
        spaceX: 30,
        spaceY: 15,
        vScrollBarSkin: '',
      },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 130, height: 130 },
          child: [
            { type: 'Image', props: { var: 'img', width: 130, height: 130 } },
            {
              type: 'Image',
              props: { var: 'imgChosen', skin: 'chooseHead/chosen.png', x: 84, y: 84, width: 46, height: 46 },
            },
          ],
        },
      ],
    },
    scrollTrack('boxScroll', 'imgScroll', { x: 996, y: 141, height: 384 }),
  ],
} as const satisfies ViewDescription;
