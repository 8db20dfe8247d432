/*
 * Builds a small confirmation dialog from two text lines and two buttons. Each line is one
 * sentence cut into fixed texts and named labels, so that code fills in only the cost and the
 * count.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { picture } from '../../commonUI/nodes';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { titledPaper } from '../../commonUI/windowParts';

/**
 * Shared by the pieces of the first line so that they stay level. Their places are fixed: the cost
 * label covers 256 to 304 and the next words start at 306, so a wider number needs the later
 * pieces moved.
 */
const QUESTION = { y: 74, height: 44, fontSize: 28, valign: 'middle' } as const;
/**
 * The second line's pieces meet exactly: 180 + 156 = 336, where the count starts, and 336 + 56 =
 * 392, where the closing words start.
 */
const BOUGHT = { y: 134, height: 34, color: INK.soft, valign: 'middle' } as const;

export const BuyTimesPanelUI = {
  type: 'Dialog',
  props: { width: 640, height: 320 },
  child: [
    ...titledPaper('购买次数'),
    words('确认要花费', { ...QUESTION, x: 50, width: 164, align: 'right' }),
    picture('imgLeaf', { x: 218, y: 74, width: 42, height: 42 }),
    label('txtCost', { ...QUESTION, ...CENTRED, x: 256, width: 48, bold: true, color: INK.good }),
    words('增加1次挑战次数吗？', { ...QUESTION, x: 306 }),
    words('（今日已购买', { ...BOUGHT, x: 180, width: 156, align: 'right' }),
    label('txtTimes', { ...BOUGHT, ...CENTRED, x: 336, width: 56, bold: true }),
    words('次）', { ...BOUGHT, x: 392 }),
    button('btnCancle', '取消', 'pink', { x: 200, y: 240, sound: 'error' }),
    button('btnSure', '确定', 'green', { x: 440, y: 240, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
