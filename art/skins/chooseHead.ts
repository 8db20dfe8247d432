/*
 * Supplies a plate, a badge and a tick for choosing heads.
 */
import { button, plate, round, type SkinBook } from '../recipes';

export default {
  plate: plate('', 'cream'),
  new: button('pink', 'small', '新'),
  chosen: round('yes', 'green'),
} satisfies SkinBook;
