import { icon, type SkinBook, sign, size } from '../recipes';

export default {
  open: size(56, 62, icon('triangular-flag')),
  close: size(56, 62, icon('chequered-flag')),
  clear: size(56, 62, sign('yes', 'green')),
  'lock0-2': size(86, 46, icon('key')),
} satisfies SkinBook;
