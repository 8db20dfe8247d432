/*
 * Skins for the mailbox: tabs, row grounds, read and unread marks, gift chests and locks. Entries
 * wrapped in size have fixed dimensions, and the two chest pictures differ in tone and in the flag
 * passed to chest.
 */
import { chest } from '../chest';
import { button, icon, panel, type SkinBook, size } from '../recipes';

export default {
  yeqian5: size(132, 68, button('yellow')),
  yeqian6: size(132, 68, button('cream')),
  dove: icon('dove'),
  empty: icon('open-mailbox-with-lowered-flag'),

  di1: size(96, 96, panel('paper')),
  di2: size(96, 96, panel('mint')),
  weidu: size(76, 76, icon('love-letter', '未读', 'pink')),
  yidu: size(76, 76, icon('page-with-curl', '已读', 'grey')),
  box1: chest('pink', false),
  'box1-1': chest('cream', true),

  letter: icon('party-popper'),
  lock2: size(60, 60, icon('locked')),
  lock3: size(60, 60, icon('unlocked')),
} satisfies SkinBook;
