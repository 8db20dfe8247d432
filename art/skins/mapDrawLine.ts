import { icon, type SkinBook, size } from '../recipes';

export default {
  btnSave: size(60, 60, icon('floppy-disk')),
  btnClose: size(56, 56, icon('cross-mark')),
} satisfies SkinBook;
