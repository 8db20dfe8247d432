/*
 * Describes one row with a reward list at the left and, at the right, two alternative states in
 * the same rectangle. boxSingleRecharge shows the price of a step and a button, while
 * boxCumulativeRecharge shows a progress bar, the amount still needed and a button of its own.
 * Both exist at once under different names and neither starts hidden, so whoever fills the row
 * must hide one. The width of 916 is that of rewardList in the shared steps.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The rectangle ends at 630 + 270 = 900, which leaves 16 at the right like the 16 before the item
 * list. In the first state imgRMB has no x, since its place depends on how many digits boxNumCon
 * shows; it must be moved behind the number after each change. In the second state an HBox lays
 * out the sentence, so a longer number pushes the unit along and the row stays centred.
 */
const STATE = { x: 630, width: 270, height: 148 } as const;
/**
 * Back, bar and number share this rectangle. Progress is shown through the mask in the bar, which
 * starts at the full 250: for 40 percent, 100 of it should remain over the bar. Resizing the bar
 * itself would squeeze its picture instead. The sizeGrid keeps 14 at the left and right ends from
 * being stretched.
 */
const BAR = { x: 10, y: 20, width: 250, height: 28, sizeGrid: '0,14,0,14' } as const;
/**
 * The middle is at 60 + 75 = 135, the x of both buttons. Each use adds a y that matches its button
 * as well: 28 + 46 = 74 and 50 + 46 = 96. Move a stamp and its button together.
 */
const STAMP = { skin: 'rechargeActivity/taken.png', x: 60, width: 150, height: 92 } as const;

/** A step of an activity: its rewards, and the player's progress. */
export const singleRechargeItemUI = {
  type: 'Box',
  props: { width: 916, height: 148 },
  child: [
    ground('paper', { width: 916, height: 148 }),
    itemList('itemList', { x: 16, y: 8 }, 0.78),
    {
      type: 'Box',
      props: { ...STATE, var: 'boxSingleRecharge' },
      child: [
        {
          type: 'Box',
          props: { var: 'boxNeedInfo', x: 24, y: 52 },
          child: [
            { type: 'Image', props: { skin: 'rechargeActivity/buyNeed.png', width: 120, height: 40 } },
            {
              type: 'FontClip',
              props: {
                var: 'boxNumCon',
                skin: 'rechargeActivity/font_RedNum.png',
                sheet: '0123456789',
                x: 112,
                spaceX: -20,
              },
            },
            {
              type: 'Image',
              props: { var: 'imgRMB', skin: 'rechargeActivity/yuan.png', width: 56, height: 40 },
            },
          ],
        },
        button('btnGetReward', '领取', 'yellow', { x: 135, y: 74 }),
        { type: 'Image', props: { ...STAMP, var: 'imgGet', y: 28 } },
      ],
    },
    {
      type: 'Box',
      props: { ...STATE, var: 'boxCumulativeRecharge' },
      child: [
        { type: 'Image', props: { ...BAR, skin: 'rechargeActivity/barBack.png' } },
        {
          type: 'Image',
          props: { ...BAR, var: 'mcCumulativeRePro', skin: 'rechargeActivity/bar.png' },
          child: [
            {
              type: 'Rect',
              props: { var: 'imgCumulativeReMask', renderType: 'mask', width: 250, height: 28 },
            },
          ],
        },
        label('txtCumulativeRechargeNum', { ...CENTRED, x: 10, y: 20, width: 250, height: 28, fontSize: 20 }),
        {
          type: 'HBox',
          props: { var: 'boxNeedDetailInfo', centerX: 0, y: 76, space: 3, align: 'middle' },
          child: [
            label('txtIntro', { text: '再充值' }),
            label('txtCumulativeNeedReNum', { fontSize: 26, color: INK.bad }),
            {
              type: 'Box',
              props: { width: 30, height: 36 },
              child: [
                {
                  type: 'Image',
                  props: { var: 'imgCoin', skin: 'rechargeActivity/leaf.png', x: -3, width: 36, height: 36 },
                },
                label('txtYuan', { ...CENTRED, text: '元', width: 30, height: 36 }),
              ],
            },
            words('可领取', {}),
          ],
        },
        button('btnCumulativeGetReward', '领取', 'yellow', { x: 135, y: 96, height: 64 }),
        { type: 'Image', props: { ...STAMP, var: 'imgCumulativeGet', y: 50 } },
      ],
    },
  ],
} as const satisfies ViewDescription;
