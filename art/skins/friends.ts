/*
 * Names the icons and buttons for a list of friends. Nearly all are stock recipes; the VIP plate
 * adds a letter to a panel, and its digits are a separate skin, so the number can change without a
 * new plate.
 */
import { TONES } from '../colour';
import { captionText } from '../lettering';
import {
  actionIcon,
  digits,
  frame,
  icon,
  like,
  panel,
  plate,
  type Recipe,
  type SkinBook,
  sign,
  size,
} from '../recipes';

/** Plate for the VIP level, with room for the number on the right. */
const vip: Recipe = (room) => {
  // The size comes back from the panel, so the letter is placed by what was really drawn. On a
  // plate of 100 by 40, it is centred at 30 and has a size of about 25.
  const { width, height, body } = panel('lilac')(room);
  return {
    width,
    height,
    body: body + captionText('V', width * 0.3, height * 0.7, height * 0.62, TONES.purple),
  };
};

/**
 * The gift button has two versions: green before sending, grey and smaller afterwards.
 */
export default {
  find: icon('magnifying-glass-tilted-left'),
  check: frame(1),
  tick: sign('yes', 'green'),
  pet: like('unpack/commonUI/lonely.png'),

  // a row
  headPlate: plate('', 'yellow'),
  woman: icon('female-sign'),
  man: icon('male-sign'),
  vip,
  vipDigits: digits('purple', 22, '0123456789'),
  love: icon('red-heart'),
  wisdom: icon('books'),
  beauty: icon('rose'),
  friendShip: icon('handshake'),
  icon_linqutili: size(84, 88, actionIcon('wrapped-gift', '领取', 'yellow')),
  icon_zengsongtili: actionIcon('four-leaf-clover', '赠送', 'green'),
  icon_yizengsong: size(84, 88, actionIcon('four-leaf-clover', '已赠送', 'grey')),
  chat: actionIcon('love-letter', '私聊', 'pink'),
  visit: actionIcon('house-with-garden', '拜访', 'blue'),
  add: actionIcon('handshake', '加好友', 'green'),
  refuse: actionIcon('cross-mark', '拒绝', 'pink'),
  agree: actionIcon('check-mark-button', '同意', 'green'),
} satisfies SkinBook;
