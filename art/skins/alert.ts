import { button, caption, divider, icon, panel, ribbon, round, type SkinBook, scene, size } from '../recipes';

export default {
  line: divider(),
  'unpack/di_new': scene('sky', 'notice'),
  bg: panel('wood'),
  di: panel('inset'),
  tipsBg: panel('dark'),
  title: ribbon('提示'),
  btn_sure: button('green'),
  btn_cancel: button('pink'),
  sure: caption('确定', 'green'),
  cancel: caption('取消', 'pink'),
  btn_add: round('plus', 'green'),
  btn_reduce: round('minus', 'green'),
  gift: size(140, 140, icon('wrapped-gift')),
} satisfies SkinBook;
