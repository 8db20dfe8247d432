import { iconOf, item } from '../emblems';
import { battlefield } from '../places/chapters';
import type { SkinBook } from '../recipes';
import { nested } from '../svg';

const VAULT = 11;
const FAIRY_BEAN = 9900001;

const heap = () =>
  [
    [159, 112],
    [117, 172],
    [201, 172],
    [75, 232],
    [159, 232],
    [243, 232],
  ]
    .map(([x, y]) => nested(iconOf(item(FAIRY_BEAN)), x, y, 110, 110))
    .join('');

export default {
  vault: () => battlefield(VAULT, { width: 428, height: 358 }, heap(), 560),
} satisfies SkinBook;
