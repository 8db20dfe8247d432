/*
 * Describes a panel with a large figure on a stage at the left and, at the right, a column with a
 * text, the privileges, a list of daily rewards and a button. The column starts at 374 and is 584
 * wide, so it ends at the panel's edge of 958, and the button's x of 666 is its middle.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../../commonUI/items';
import { words } from '../../commonUI/text';
import { textButton } from '../../commonUI/textButton';
import { ground } from '../../commonUI/windowParts';
import { PANEL } from './parts';

/**
 * Shared by imgN and imgV, which cover each other exactly; neither starts hidden, so the choice
 * between them is made through those names.
 */
const FIGURE = { x: 10, y: 40, width: 340, height: 500 } as const;

export const PetGiftPanelUI = {
  type: 'Box',
  props: PANEL,
  child: [
    { type: 'Image', props: { skin: 'unpack/petGift/stage.png', width: 360, height: 568 } },
    { type: 'Image', props: { ...FIGURE, var: 'imgN', skin: 'unpack/petGift/withWoman.png' } },
    { type: 'Image', props: { ...FIGURE, var: 'imgV', skin: 'unpack/petGift/withMan.png' } },
    { type: 'Image', props: { skin: 'petGift/title.png', x: 374, y: 0, width: 584, height: 64 } },
    words('升级到闪耀Mossel，就可以享有闪耀Mossel特权，还有更多闪耀福利等你哦~', {
      x: 392,
      y: 72,
      width: 552,
      fontSize: 24,
      leading: 8,
      wordWrap: true,
    }),
    { type: 'Image', props: { skin: 'petGift/privileges.png', x: 374, y: 144, width: 584, height: 150 } },
    ground('inset', { x: 374, y: 302, width: 584, height: 184 }),
    words('每日宝箱', { x: 374, y: 316, width: 584, align: 'center', fontSize: 24 }),
    itemList('list', { x: 410, y: 348, spaceX: -8 }, 0.88),
    textButton('btnGo', 'commonBtn/btn_l_y.png', 'commonBtn/s_y_Go to upgrade.png', { x: 666, y: 532 }),
  ],
} as const satisfies ViewDescription;
