import { TONES } from '../colour';
import { caption, dot, icon, panel, type Recipe, ribbon, type SkinBook } from '../recipes';

/** The frame of a server. It sets its own size, since most of these frames appear in no view, only in code. */
const cell =
  (kind: Parameters<typeof panel>[0]): Recipe =>
  (room) =>
    panel(kind)({ ...room, width: 76, height: 53, corner: 26 });

export default {
  title: ribbon('选择服务器'),
  well: panel('inset'),
  sure: caption('确定', 'green'),

  // one server: in the list of all, chosen by the player, recommended, chosen in the list
  rect1: cell('paper'),
  rect2: cell('sky'),
  rect3: cell('mint'),
  rect4: cell('rose'),
  leaf: icon('herb'),
  petal: icon('cherry-blossom'),
  yuan_new: dot(),
  'yuan_new_!': dot({ ...TONES.green, line: '#fff' }),
  bz: caption('爆满', 'pink'),
} satisfies SkinBook;
