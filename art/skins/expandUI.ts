import { button, plate, type SkinBook, sign, size } from '../recipes';

export default {
  // The flags are on plates, since they would hardly be visible among the weeds.
  open: size(60, 66, plate('triangular-flag', 'yellow')),
  close: size(60, 66, plate('triangular-flag', 'green')),
  enough: size(56, 62, sign('yes', 'green')),
  clear: button('green', 'small', '清理'),
  'lock0-2': button('yellow', 'small', '扩建'),
} satisfies SkinBook;
