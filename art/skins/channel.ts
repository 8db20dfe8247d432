/*
 * Combines a wooden board with a green button and its caption.
 */
import { button, caption, panel, type SkinBook } from '../recipes';

export default {
  board: panel('wood'),
  btnRestart: button('green'),
  txtRestart: caption('重新进入', 'green'),
} satisfies SkinBook;
