import { TONES } from '../colour';
import { captionText } from '../lettering';
import {
  caption,
  deed,
  digits,
  frame,
  icon,
  panel,
  plate,
  type Recipe,
  ribbon,
  type SkinBook,
  sign,
  size,
  strip,
  tab,
} from '../recipes';
import { petPicture } from '../skeletons/pet';

const pet: Recipe = ({ width = 200, height = 200 }) => ({
  width,
  height,
  view: [0, 0, 200, 200],
  body: petPicture(1),
});

/** The level stands at the right. */
const vip: Recipe = (room) => {
  const { width, height, body } = panel('lilac')(room);
  return {
    width,
    height,
    body: body + captionText('V', width * 0.3, height * 0.7, height * 0.62, TONES.purple),
  };
};

export default {
  window: panel('wood'),
  inset: panel('inset'),
  row: panel('paper'),
  capsule: panel('capsule'),
  title: ribbon('好友'),
  tab: strip(tab(true), tab(false)),
  tabList: caption('好友列表', 'ink', 26),
  tabFind: caption('查找好友', 'ink', 26),
  tabApply: caption('好友申请', 'ink', 26),
  tabBlackList: caption('黑名单', 'ink', 26),

  toDelete: caption('删除好友', 'pink'),
  toList: caption('好友列表', 'blue'),
  claimAll: caption('全部领取', 'yellow'),
  giveAll: caption('全部赠送', 'green'),
  search: caption('搜索', 'blue'),
  refresh: caption('刷新', 'blue'),
  addAll: caption('全部添加', 'green'),
  agreeAll: caption('全部同意', 'green'),
  refuseAll: caption('全部拒绝', 'pink'),
  delete: caption('删除', 'pink'),
  unblock: caption('移出黑名单', 'blue'),
  find: icon('magnifying-glass-tilted-left'),
  check: frame(1),
  tick: sign('yes', 'green'),
  pet,
  lonely: pet,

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
  icon_linqutili: size(84, 88, deed('wrapped-gift', '领取', 'yellow')),
  icon_zengsongtili: deed('four-leaf-clover', '赠送', 'green'),
  icon_yizengsong: size(84, 88, deed('four-leaf-clover', '已赠送', 'grey')),
  chat: deed('love-letter', '私聊', 'pink'),
  visit: deed('house-with-garden', '拜访', 'blue'),
  add: deed('handshake', '加好友', 'green'),
  refuse: deed('cross-mark', '拒绝', 'pink'),
  agree: deed('check-mark-button', '同意', 'green'),
} satisfies SkinBook;
