import { emoji } from '../emoji';
import { battlefield } from '../places/chapters';
import type { SkinBook } from '../recipes';

const VAULT = 11;

export default {
  vault: () => battlefield(VAULT, { width: 428, height: 358 }, emoji('money-bag', 114, 136, 200), 560),
} satisfies SkinBook;
