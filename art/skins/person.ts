import { icon, panel, type SkinBook } from '../recipes';

export default {
  tip: panel('paper'),
  card: panel('sky'),
  info: icon('identification-card', '资料', 'blue'),
  chat: icon('speech-balloon', '私聊', 'blue'),
  addFriend: icon('people-hugging', '加好友', 'green'),
  block: icon('prohibited', '拉黑', 'pink'),
  unblock: icon('key', '解除', 'pink'),
  invite: icon('house-with-garden', '邀请', 'yellow'),
} satisfies SkinBook;
