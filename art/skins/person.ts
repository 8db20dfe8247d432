/*
 * Maps eight names to two panels and six labelled action icons; `satisfies SkinBook` checks the
 * map and still keeps its exact keys.
 */
import { actionIcon, panel, type SkinBook } from '../recipes';

export default {
  tip: panel('paper'),
  card: panel('sky'),
  info: actionIcon('open-book', '资料', 'blue'),
  chat: actionIcon('love-letter', '私聊', 'pink'),
  addFriend: actionIcon('handshake', '加好友', 'green'),
  block: actionIcon('prohibited', '拉黑', 'grey'),
  unblock: actionIcon('key', '解除', 'purple'),
  invite: actionIcon('house-with-garden', '邀请', 'yellow'),
} satisfies SkinBook;
