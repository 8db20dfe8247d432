/*
 * Describes a full-size screen with two tabs, whose contents share one rectangle, and buttons
 * below. The screen head comes last in the child list, so it lies above the rest.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { costLine, itemList } from '../commonUI/items';
import { CENTRED, label, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';

/**
 * The window ground, txtAbout and boxStall all take this rectangle. The two contents overlap, so
 * only one of them should be visible at a time. It is centred across the view: (1334 - 720) / 2 =
 * 307.
 */
const PAGE = { x: 307, y: 200, width: 720, height: 300 } as const;

/**
 * Parts of boxStall count from its own corner, so moving PAGE moves them too.
 */
export const MeadowModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    tab('tabAbout', '小径', { x: 350, y: 148 }),
    tab('tabStall', '小摊', { x: 520, y: 148 }),
    ground('window', PAGE),
    label('txtAbout', {
      ...PAGE,
      ...CENTRED,
      text: '全屏的画面会盖住花园，\n关上最后一个画面，花园就回来了。',
      fontSize: 28,
      leading: 16,
    }),
    {
      type: 'Box',
      props: { ...PAGE, var: 'boxStall' },
      child: [
        ground('inset', { x: 40, y: 40, width: 400, height: 220 }),
        itemList('listGoods', { x: 58, y: 82 }, 0.8),
        ground('cream', { x: 456, y: 40, width: 224, height: 220 }),
        words('距离收摊', { ...CENTRED, x: 456, y: 68, width: 224 }),
        label('txtTime', { ...CENTRED, x: 456, y: 108, width: 224, fontSize: 30, bold: true }),
        costLine('price', { x: 478, y: 180 }),
      ],
    },
    button('btnPopup', '打开小窗', 'green', { x: 547, y: 570 }),
    button('btnNext', '换个地方', 'blue', { x: 787, y: 570 }),
    ...screenHead('花园小径', 'btnClose'),
  ],
} as const satisfies ViewDescription;
