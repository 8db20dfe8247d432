/*
 * Builds the small window where a player types a gift code and presses one button to claim it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { INK } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * The input lies 16 inside the paper at both sides (176 against 160, 384 wide against 416). Its
 * restrict takes digits and Latin letters, so spaces and hyphens cannot be typed.
 */
export const MagicalCodePanelUI = {
  type: 'View',
  props: { width: 640, height: 330 },
  child: [
    ...popupWindow('兑换码'),
    ground('inset', { x: 40, y: 66, width: 560, height: 130 }),
    { type: 'Image', props: { skin: 'selfInfo/gift.png', x: 58, y: 86, width: 90, height: 90 } },
    ground('paper', { x: 160, y: 99, width: 416, height: 66 }),
    {
      type: 'TextInput',
      props: {
        var: 'txtCode',
        x: 176,
        y: 107,
        width: 384,
        height: 48,
        fontSize: 26,
        align: 'center',
        color: INK.plain,
        restrict: '0-9a-zA-Z',
      },
    },
    button('btnGet', '领取', 'yellow', { x: 320, y: 256 }),
  ],
} as const satisfies ViewDescription;
