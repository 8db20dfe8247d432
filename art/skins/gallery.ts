import { button, caption, icon, panel, ribbon, round, type SkinBook } from '../recipes';

export default {
  back: round('left', 'pink'),
  close: round('close', 'pink'),
  green: button('green'),
  blue: button('blue'),
  yellow: button('yellow'),
  window: panel('wood'),
  card: panel('paper'),
  title: ribbon(),
  flower: icon('sunflower'),
  seed: icon('seedling'),
  btn_popup: caption('打开小窗', 'green'),
  btn_next: caption('换个地方', 'blue'),
  btn_ask: caption('问一问', 'yellow'),
  btn_sure: caption('知道啦', 'green'),
} satisfies SkinBook;
