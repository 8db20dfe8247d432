import { TONES, type ToneName } from '../colour';
import { caption, deed, icon, plate, type Recipe, round, type SkinBook, strip } from '../recipes';
import { disc } from '../svg';

const ring =
  (tone: ToneName | undefined): Recipe =>
  () => ({
    width: 101,
    height: 101,
    body: tone
      ? disc(50.5, 50.5, 41, 'none', TONES[tone].line, 12) + disc(50.5, 50.5, 41, 'none', TONES[tone].base, 8)
      : disc(50.5, 50.5, 41, '#FFFFFF66', '#FFFFFF', 14),
  });

export default {
  circle: ring(undefined),
  circle1: ring('green'),

  btnClearAllDesc: icon('broom', '收起装饰'),
  btnShop: icon('shopping-cart', '商店'),
  btnShowGrid: icon('triangular-ruler', '显示网格'),
  btnHideGrid: icon('triangular-ruler', '隐藏网格', 'grey'),

  btnReverse: deed('left-right-arrow', '翻转', 'blue'),
  btnMoveToPackage: deed('package', '收回', 'yellow'),
  btnCancel: round('close', 'pink'),
  btnSure: round('yes', 'green'),

  none: caption('没有任何物品可以放置哟！', 'ink'),
  tick: round('yes', 'green'),
  // land, water, sky
  putType: strip(plate('seedling', 'green'), plate('droplet', 'blue'), plate('cloud', 'purple')),
} satisfies SkinBook;
