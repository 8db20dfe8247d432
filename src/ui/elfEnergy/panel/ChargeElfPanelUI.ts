/*
 * Describes the dialog that confirms an exchange of leaves for energy. The upper row shows the
 * cost, an arrow and the gain, and the lower row shows the rate for a single leaf. The pictures of
 * the cost, `imgCost` and `imgRate`, have no skin here, so they stay empty until code sets one.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * Centred in the inset: 160 + 42 = 202, and the inset's middle is 140 + 62 = 202.
 */
const large = { y: 160, width: 84, height: 84 } as const;
const amount = { y: 160, height: 84, valign: 'middle', fontSize: 32, bold: true } as const;
/**
 * The sentence about the rate is pieced together from texts and pictures at fixed x positions.
 * Nothing flows, so a longer text needs new positions for all that follows it.
 */
const rate = { y: 280, height: 36, valign: 'middle', color: INK.soft } as const;
const small = { y: 280, width: 36, height: 36 } as const;

/** Fills an orb for leaves. */
export const ChargeElfPanelUI = {
  type: 'Dialog',
  props: { width: 620, height: 450 },
  child: [
    ...popupWindow('能量补充'),
    words('是否确认消耗神叶进行能量补充', { ...CENTRED, y: 76, width: 620, height: 40, fontSize: 26 }),
    ground('inset', { x: 36, y: 140, width: 548, height: 124 }),
    { type: 'Image', props: { ...large, var: 'imgCost', x: 80 } },
    label('txtLeafNum', { ...amount, x: 170 }),
    { type: 'Image', props: { skin: 'elfEnergy/arrow.png', x: 290, y: 180, width: 40, height: 44 } },
    { type: 'Image', props: { ...large, skin: 'elfEnergy/energy.png', x: 370 } },
    label('txtNum', { ...amount, x: 460 }),
    words('每消耗', { ...rate, x: 184 }),
    { type: 'Image', props: { ...small, var: 'imgRate', x: 252 } },
    words('x1补充', { ...rate, x: 290 }),
    { type: 'Image', props: { ...small, skin: 'elfEnergy/energy.png', x: 362 } },
    label('txtPer', { ...rate, x: 400 }),
    button('btnSure', '快速补充', 'yellow', { x: 310, y: 374, width: 200 }),
  ],
} as const satisfies ViewDescription;
