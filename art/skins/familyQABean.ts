/*
 * Gives a cream panel and an untexted ribbon their skin names.
 */
import { panel, ribbon, type SkinBook } from '../recipes';

export default {
  plate: panel('cream'),
  title: ribbon(),
} satisfies SkinBook;
