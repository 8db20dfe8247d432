/*
 * Supplies the pictures for tabs, member signs, bars and three donation cards. The cards share one
 * builder, which takes a panel colour and a gift as markup.
 */
import { FAIRY_BEANS } from '#rules/item';
import { item } from '../emblems';
import { likeness } from '../likeness';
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
import { disc, place } from '../svg';

/** Card for one kind of donation. `gift` is the picture under its title, drawn in a square of 100. */
const donation = (kind: 'mint' | 'sky' | 'lilac', gift: string): Recipe =>
  size(260, 372, (room) => {
    // The panel is drawn with the room it is given, and its other fields are kept; just the body
    // is extended.
    const card = panel(kind)(room);
    // The gift shrinks to 90 and starts at 85, 68, so its middle is 130, 113, the centre of this
    // disc.
    const light = disc(130, 113, 58, '#FFFFFF', 'none', 0);
    return { ...card, body: card.body + light + place(gift, { x: 85, y: 68, scale: 0.9 }) };
  });

/**
 * Two beans below and one above, painted last over both. A picture 100 wide becomes 56, so the
 * right one ends at 44 + 56 = 100.
 */
const beans = [
  [0, 36],
  [44, 36],
  [22, 0],
]
  .map(([x, y]) => place(item(FAIRY_BEANS).body, { x, y, scale: 0.56 }))
  .join('');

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
  'unpack/1': donation('mint', beans),
  'unpack/2': donation('sky', likeness('wrapped-gift', 0, 0, 100)),
  'unpack/3': donation('lilac', likeness('gem-stone', 0, 0, 100)),
} satisfies SkinBook;
