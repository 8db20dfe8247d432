/*
 * Two fixed-size buttons, save and close, for the line-drawing tool.
 */
import { icon, round, type SkinBook, size } from '../recipes';

export default {
  btnSave: size(60, 60, icon('floppy-disk')),
  btnClose: size(56, 56, round('close', 'pink')),
} satisfies SkinBook;
