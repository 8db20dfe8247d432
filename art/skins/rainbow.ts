/*
 * Draws a rainbow with sparkles near both ends and hands the whole to `sticker`, together with the
 * picture's size.
 */
import { likeness } from '../likeness';
import { rainbow } from '../nature/rainbow';
import type { Recipe, SkinBook } from '../recipes';
import { sticker } from '../svg';

const arch: Recipe = () => {
  const body = rainbow() + likeness('sparkles', 22, 50, 46) + likeness('sparkles', 352, 40, 40);
  return { width: 420, height: 190, body: sticker(body, 420, 190) };
};

export default { arch } satisfies SkinBook;
