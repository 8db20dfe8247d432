import { icon, panel, type SkinBook, sign, size } from '../recipes';

export default {
  // An order's card: waiting, then with one, two and three stars.
  13: size(124, 146, panel('paper')),
  9: size(124, 146, panel('mint')),
  12: size(124, 146, panel('sky')),
  10: size(124, 146, panel('rose')),
  11: size(33, 33, icon('star')),
  ok: size(40, 44, sign('yes', 'green')),
  wait: icon('hourglass-not-done'),
  chosen: size(48, 48, icon('pushpin')),
} satisfies SkinBook;
