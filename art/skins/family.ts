import { emoji } from '../emoji';
import {
  bar,
  barBack,
  frame,
  icon,
  panel,
  plain,
  plate,
  type Recipe,
  round,
  type SkinBook,
  sign,
  size,
} from '../recipes';

/** The card of a kind of donation, with what stands for it under the title. */
const donation = (kind: 'mint' | 'sky' | 'lilac', gift: string): Recipe =>
  size(260, 436, (room) => {
    const card = panel(kind)(room);
    return { ...card, body: card.body + emoji(gift, 66, 74, 128) };
  });

export default {
  tab1: size(108, 120, panel('rose')),
  tab2: size(108, 120, panel('inset')),
  members: icon('handshake'),
  buildings: icon('deciduous-tree'),
  line: plain('#E4C28C', 0.7),
  man: icon('male-sign'),
  woman: icon('female-sign'),
  check: frame(1),
  tick: sign('yes', 'green'),
  apdi1: size(200, 58, panel('mint')),
  apdi2: size(200, 58, panel('paper')),
  level: plate('', 'yellow'),
  crown: icon('crown'),
  barBack: barBack(),
  bar: bar('green'),
  selected: round('up', 'green'),
  look: round('search', 'blue'),
  'unpack/1': donation('mint', 'coin'),
  'unpack/2': donation('sky', 'wrapped-gift'),
  'unpack/3': donation('lilac', 'gem-stone'),
} satisfies SkinBook;
