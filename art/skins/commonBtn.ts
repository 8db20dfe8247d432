/*
 * Supplies three plain buttons and the caption for starting something.
 */
import { button, caption, type SkinBook } from '../recipes';

export default {
  btn_l_y: button('yellow'),
  btn_l_y3: button('yellow'),
  btn_l_green: button('green'),
  s_y_begin: caption('开始', 'yellow'),
} satisfies SkinBook;
