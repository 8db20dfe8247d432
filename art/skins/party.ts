import { icon, like, panel, plate, round, type SkinBook, strip } from '../recipes';

export default {
  host: like('res/itemUI/role/1410002.png'),
  balloon: icon('balloon'),
  confetti: icon('confetti-ball'),
  sign: panel('wood'),
  cake: icon('birthday-cake'),
  glasses: icon('clinking-glasses'),
  radio: strip(round('yes', 'green'), plate('', 'grey')),
} satisfies SkinBook;
