/*
 * Supplies the buttons and marks of the screen for changing clothes, mostly from shared recipes.
 */
import { star } from '../interface/star';
import { actionIcon, button, icon, layers, plate, round, type SkinBook, size } from '../recipes';
import { oval } from '../svg';

export default {
  store: actionIcon('shopping-bags', '服装店', 'pink'),
  temple: actionIcon('classical-building', '神殿', 'purple'),
  star: star('full'),
  new: button('pink', 'small', '新'),
  worn: round('yes', 'green'),
  add: round('plus', 'green'),
  delete: round('close', 'pink'),
  edit: layers(size(48, 48, plate('', 'blue')), size(32, 32, icon('pencil'))),
  lock: icon('locked'),
  // The radii of 68 and 12 leave a margin of 2 at the sides and 1 above and below.
  shadow: () => ({ width: 140, height: 26, body: oval(70, 13, 68, 12, '#8A5836', 0.16) }),
} satisfies SkinBook;
