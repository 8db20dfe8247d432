/*
 * Lays out the question asked before all letters are deleted at once, with its two answers.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, words } from '../../commonUI/text';
import { popupWindow } from '../../commonUI/windowParts';

/**
 * Everything is centred on 357, half of the width: the picture spans 309 to 405, and the buttons
 * stand 120 to either side.
 */
export const LetterPanelUI = {
  type: 'View',
  props: { width: 714, height: 482 },
  child: [
    ...popupWindow('一键删除'),
    { type: 'Image', props: { skin: 'mail/letter.png', x: 309, y: 84, width: 96, height: 96 } },
    words('一键删除会删除没有锁定且\n已过期的所有邀请函', {
      ...CENTRED,
      y: 210,
      width: 714,
      fontSize: 28,
      leading: 14,
    }),
    button('btnCancel', '取消', 'pink', { x: 237, y: 392 }),
    button('btnSure', '确定', 'green', { x: 477, y: 392 }),
  ],
} as const satisfies ViewDescription;
