import { deed, panel, type SkinBook } from '../recipes';

export default {
  tip: panel('paper'),
  card: panel('sky'),
  info: deed('open-book', '资料', 'blue'),
  chat: deed('love-letter', '私聊', 'pink'),
  addFriend: deed('handshake', '加好友', 'green'),
  block: deed('prohibited', '拉黑', 'grey'),
  unblock: deed('key', '解除', 'purple'),
  invite: deed('house-with-garden', '邀请', 'yellow'),
} satisfies SkinBook;
