/*
 * Maps numbered panel names to materials; the first two are alike.
 */
import { panel, ribbon, type SkinBook } from '../recipes';

export default {
  panel_1: panel('wood'),
  panel_2: panel('wood'),
  panel_3: panel('paper'),
  panel_4: panel('inset'),
  panel_5: panel('mint'),
  title: ribbon(),
} satisfies SkinBook;
