/*
 * Maps the two names empty and crate to emoji icons.
 */
import { icon, type SkinBook } from '../recipes';

export default {
  empty: icon('basket'),
  crate: icon('package'),
} satisfies SkinBook;
