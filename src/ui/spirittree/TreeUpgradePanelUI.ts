/*
 * Compares the tree's present level with the next and lists what the upgrade costs. Two rows show
 * the time and the building limit, each with the present value, an arrow and the next value. Below
 * them stand the required level, the items and the button. A hidden box, `mcTips`, repeats the two
 * captions with the values of the highest level and comes last, so it is drawn over the cost list
 * when shown.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { VALUES, valueChange } from '../commonUI/valueChange';
import { ground, popupWindow } from '../commonUI/windowParts';
import { UpgradeItemRenderUI } from './UpgradeItemRenderUI';

const LINE = { fontSize: 24 } as const;
/**
 * The x of 700 is for the column behind the arrows. The labels in `mcTips` spread this as well and
 * then replace x with 244.
 */
const NEXT = { ...LINE, x: 700, color: INK.good } as const;
const [TIME_Y, CAP_Y] = [136, 190];

/**
 * Takes the y of the text beside it and raises the icon by 8 pixels to share its middle: for text
 * at 136 the icon spans 128 to 168, and its middle, 148, is that of a 24 pixel line.
 */
const sign = (name: string, x: number, y: number) =>
  ({ type: 'Image', props: { skin: `spirittree/${name}.png`, x, y: y - 8, width: 40, height: 40 } }) as const;

/** The captions of the two values that depend on the level, each with its icon. */
const headings = (x: number, timeY: number, capY: number) =>
  [
    sign('clock', x, timeY),
    words('自动获得结晶：', { ...LINE, x: x + 46, y: timeY }),
    sign('cap', x, capY),
    words('建筑升级上限：', { ...LINE, x: x + 46, y: capY }),
  ] as const;

/**
 * The box with `compId: VALUES` has no position, so its labels use the panel's coordinates and
 * stay in line with the captions outside it. The cost list has room for five items of 140 pixels:
 * it runs from 48 to 748 and ends before `imgLv` and `imgItem` at 786.
 */
export const TreeUpgradePanelUI = {
  type: 'View',
  props: { width: 887, height: 541 },
  child: [
    ...popupWindow('精灵神树'),
    ground('inset', { x: 36, y: 56, width: 815, height: 190 }),
    { type: 'Image', props: { skin: 'spirittree/smallTree.png', x: 44, y: 70, width: 240, height: 135 } },
    label('txtLv', { ...CENTRED, x: 50, y: 210, width: 190 }),
    {
      type: 'VelaButton',
      props: { var: 'btnTips', skin: 'spirittree/magnifier.png', x: 244, y: 218, isScale: true },
    },
    words('产出神树结晶并决定了花种和建筑的等级上限', { ...LINE, x: 304, y: 80 }),
    ...headings(300, TIME_Y, CAP_Y),
    sign('arrow', 646, TIME_Y),
    sign('arrow', 646, CAP_Y),
    {
      type: 'Box',
      compId: VALUES,
      child: [
        label('txtTime', { ...LINE, x: 520, y: TIME_Y }),
        label('txtNextTime', { ...NEXT, y: TIME_Y }),
        label('txtNum', { ...LINE, x: 520, y: CAP_Y }),
        label('txtNextNum', { ...NEXT, y: CAP_Y }),
      ],
    },
    {
      type: 'HTMLDivElement',
      props: { var: 'txtLvNeed', x: 66, y: 260, width: 600, height: 32, fontSize: 24 },
    },
    { type: 'Image', props: { var: 'imgLv', x: 786, y: 252, width: 50, height: 50 } },
    {
      type: 'List',
      props: { var: 'listNeed', x: 48, y: 302, repeatX: 5, repeatY: 1 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: UpgradeItemRenderUI } }],
    },
    { type: 'Image', props: { var: 'imgItem', x: 786, y: 330, width: 50, height: 50 } },
    button('btnUpgrade', '升级', 'green', { x: 443, y: 478 }),
    {
      type: 'Box',
      props: { var: 'mcTips', x: 200, y: 246, visible: false },
      child: [
        ground('sky', { width: 400, height: 176 }),
        words('精灵神树', { x: 28, y: 22, fontSize: 26 }),
        label('txtMaxLv', { x: 244, y: 22, fontSize: 26, color: INK.good }),
        ...headings(24, 74, 122),
        label('txtMaxTime', { ...NEXT, x: 244, y: 74 }),
        label('txtMaxNum', { ...NEXT, x: 244, y: 122 }),
      ],
    },
  ],
  animations: valueChange,
} as const satisfies ViewDescription;
