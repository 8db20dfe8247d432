/*
 * Gives a sunflower and a seedling icon their skin names.
 */
import { icon, type SkinBook } from '../recipes';

export default {
  flower: icon('sunflower'),
  seed: icon('seedling'),
} satisfies SkinBook;
