/*
 * Builds the window for choosing how many of an item to use: a number field with minus and plus
 * buttons beside it, a button for the maximum, and cancel and confirm below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { INK } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * The minus and plus buttons are both 135 from the middle of the field (237 - 102 and 372 - 237).
 * Only digits can be typed, so no sign or decimal point gets in, but the field can still be empty.
 */
export const UsePanelUI = {
  type: 'View',
  props: { width: 600, height: 330 },
  child: [
    ...popupWindow('使用数量选择'),
    ground('inset', { x: 40, y: 66, width: 520, height: 130 }),
    ground('paper', { x: 142, y: 103, width: 190, height: 58 }),
    {
      type: 'TextInput',
      props: {
        var: 'txCount',
        type: 'number',
        x: 152,
        y: 108,
        width: 170,
        height: 46,
        fontSize: 30,
        align: 'center',
        color: INK.plain,
        restrict: '0-9',
      },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnMinus', skin: 'alert/btn_reduce.png', x: 102, y: 132, isScale: true },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnAdd', skin: 'alert/btn_add.png', x: 372, y: 132, isScale: true },
    },
    button('btnMax', '最大', 'yellow', { x: 476, y: 132, width: 120, height: 56 }),
    button('btnCancel', '取消', 'pink', { x: 180, y: 256 }),
    button('btnSure', '确定', 'green', { x: 420, y: 256 }),
  ],
} as const satisfies ViewDescription;
