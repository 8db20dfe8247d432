/*
 * Lays out the dialog for buying a whole suit: a large picture on the left, a description and a
 * scrolling grid of suit pieces on the right, and the price beside the buy button below. The code
 * that opens the dialog reaches the parts through their var names and fills both lists.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { scrollTrack } from '../commonUI/scrollTrack';
import { INK, label } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { SuitItemUI } from './SuitItemUI';

/**
 * The grid is 432 wide with three columns and gaps of 12, which leaves (432 - 24) / 3 = 136 for a
 * piece. The cost list has anchorX 1, so its right end stays at 760 and more costs extend it to
 * the left, away from the button.
 */
export const SuitPanelUI = {
  type: 'Dialog',
  props: { width: 1030, height: 650 },
  child: [
    ...popupWindow('神祈套装'),
    ground('rose', { x: 40, y: 56, width: 440, height: 562 }),
    { type: 'Image', props: { var: 'ico', x: 84, y: 66, width: 352, height: 528 } },
    label('txDesc', { x: 512, y: 54, width: 465, fontSize: 20, wordWrap: true, leading: 4, color: INK.soft }),
    ground('inset', { x: 500, y: 108, width: 490, height: 444 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 516,
        y: 120,
        width: 432,
        height: 420,
        repeatX: 3,
        spaceX: 12,
        spaceY: 12,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: SuitItemUI } }],
    },
    scrollTrack('imgProgress', 'imgBar', { x: 962, y: 122, height: 416 }),
    {
      type: 'List',
      props: { var: 'costList', x: 760, y: 570, anchorX: 1, repeatY: 1, spaceX: 10 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 100, height: 36 },
          child: [
            { type: 'Image', props: { var: 'ico', width: 36, height: 36 } },
            label('num', { x: 42, height: 36, valign: 'middle', fontSize: 26 }),
          ],
        },
      ],
    },
    button('btnAllBuy', '整套购买', 'yellow', { x: 876, y: 590, width: 200, height: 64, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
