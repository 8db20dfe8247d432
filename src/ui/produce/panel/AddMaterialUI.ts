/*
 * Lays out the dialog where the player sets how many products to make: the recipe on top, the
 * number with its minus, plus and maximum buttons in the middle, and the time, the price of
 * lacking materials and the start button below. The material list has its centre 118 left of the
 * middle of its box, 374 - 118 = 256, so a short list stays centred before the arrow. The number
 * field takes digits only, at most three, so typed values end at 999, and it can also be empty.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemCell, itemList } from '../../commonUI/items';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * The shared height and middle alignment keep the large name level with the smaller captions and
 * values.
 */
const line = { y: 62, height: 36, valign: 'middle' } as const;
/**
 * Both step buttons sit at the middle height of the number field, 349 + 54 / 2 = 376, and 114 to
 * either side of its centre at x 410.
 */
const stepper = { y: 376, isScale: true } as const;

/** The dialog for starting a batch of products. */
export const AddMaterialUI = {
  type: 'Dialog',
  props: { width: 820, height: 580 },
  child: [
    ...popupWindow('添加材料'),
    label('txName', { ...line, x: 52, fontSize: 28, bold: true }),
    words('等级：', { ...line, x: 440, color: INK.soft }),
    label('txtLv', { ...line, x: 506, bold: true }),
    words('生产上限：', { ...line, x: 610, color: INK.soft }),
    label('txLimit', { ...line, x: 720, bold: true }),
    {
      type: 'Box',
      props: { var: 'boxProduceInfo', x: 36, y: 110, width: 748, height: 212 },
      child: [
        ground('inset', { width: 748, height: 212 }),
        itemList('list', { centerX: -118, y: 22, spaceX: 4 }),
        { type: 'Image', props: { skin: 'produce/arrow.png', x: 508, y: 72, width: 40, height: 44 } },
        itemCell('mcItemOut', { x: 570, y: 22 }),
      ],
    },
    { type: 'VelaButton', props: { ...stepper, var: 'btnMinus', skin: 'commonBtn/btn_reduce.png', x: 296 } },
    ground('paper', { x: 340, y: 349, width: 140, height: 54 }),
    {
      type: 'TextInput',
      props: {
        var: 'txtNum',
        type: 'number',
        restrict: '0-9',
        maxChars: 3,
        x: 346,
        y: 353,
        width: 128,
        height: 46,
        align: 'center',
        fontSize: 28,
      },
    },
    { type: 'VelaButton', props: { ...stepper, var: 'btnAdd', skin: 'commonBtn/btn_add.png', x: 524 } },
    button('btnMax', '最大', 'blue', { x: 630, y: 376, width: 110, height: 54 }),
    label('txtNeedTime', { ...CENTRED, y: 420, width: 820, height: 32 }),
    {
      type: 'Box',
      props: { var: 'boxLeafInfo', x: 530, y: 484, width: 250, height: 44 },
      child: [
        words('补足材料', { height: 44, valign: 'middle', color: INK.soft }),
        { type: 'Image', props: { skin: 'produce/leaves.png', x: 92, width: 44, height: 44 } },
        label('txCostNum', { x: 138, height: 44, valign: 'middle', bold: true, color: INK.bad }),
      ],
    },
    button('btnPro', '立即生产', 'green', { x: 410, y: 506, width: 200 }),
  ],
} as const satisfies ViewDescription;
