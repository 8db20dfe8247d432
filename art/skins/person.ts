import { TONES, type ToneName } from '../colour';
import { plate } from '../interface/plate';
import { captionText } from '../lettering';
import { panel, type Recipe, type SkinBook } from '../recipes';
import { place } from '../svg';

/** What can be done with another player: a round plate with its name at the foot. */
const deed =
  (emoji: string, text: string, tone: ToneName): Recipe =>
  ({ width = 76, height = 84 }) => {
    const side = Math.min(width, height - 8);
    const sign = place(plate(emoji, TONES[tone]), { x: (width - side) / 2, scale: side / 100 });
    return { width, height, body: sign + captionText(text, width / 2, height - 5, 21, TONES[tone], width) };
  };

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
