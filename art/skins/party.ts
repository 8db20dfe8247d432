/*
 * Skins for the party: the host's existing picture, decorations, and a strip pairing the ticked
 * and empty choice.
 */
import { icon, like, panel, plate, round, type SkinBook, strip } from '../recipes';

export default {
  host: like('res/itemUI/role/1410002.png'),
  balloon: icon('balloon'),
  confetti: icon('party-popper'),
  sign: panel('wood'),
  cake: icon('birthday-cake'),
  teapot: icon('teapot'),
  radio: strip(round('yes', 'green'), plate('', 'grey')),
} satisfies SkinBook;
