/*
 * Names stock icons, a pink plate and a red line.
 */
import { icon, plain, plate, type SkinBook, size } from '../recipes';

export default {
  spy: size(84, 84, icon('package')),
  time: icon('alarm-clock'),
  discount: plate('', 'pink'),
  strike: plain('#d9405f'),
} satisfies SkinBook;
