/*
 * Describes a row for one fairy reward: an item cell with an owned mark on its corner, a name, a
 * wrapped text and two buttons. Its width of 790 is that of the scrolling area in which
 * FairyRewardPanelUI lists it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemCell } from '../../commonUI/items';
import { INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The buttons are placed by their middle: 716 + 58 = 774 stays inside the row, and the other
 * starts at 592 - 58 = 534, clear of the text that ends at 526.
 */
const BUTTON = { y: 68, width: 116, height: 58 } as const;

export const FairyRewardUI = {
  type: 'Box',
  props: { width: 790, height: 133 },
  child: [
    ground('paper', { width: 790, height: 133 }),
    itemCell('mcItem', { x: 10, y: 9 }, 0.8),
    label('txtName', { x: 146, y: 12, fontSize: 26 }),
    label('txtIntro', {
      x: 146,
      y: 48,
      width: 380,
      height: 76,
      fontSize: 20,
      leading: 3,
      wordWrap: true,
      color: INK.soft,
    }),
    {
      type: 'Image',
      props: { var: 'mcGetState', skin: 'rewardDetail/owned.png', x: 4, y: 4, width: 88, height: 38 },
    },
    button('btnTryCloth', '试穿', 'pink', { ...BUTTON, x: 592 }),
    button('btnPreview', '查看', 'blue', { ...BUTTON, x: 716 }),
  ],
} as const satisfies ViewDescription;
