/*
 * Supplies the skins of a reward view, with two captions for each category tab, an idle and a
 * selected one, generated from a single table.
 */
import { TONES } from '../colour';
import { button, caption, divider, icon, type Recipe, type SkinBook, size } from '../recipes';
import { oval } from '../svg';

/**
 * The key becomes the end of the skin name: 3 gives `tabNormal_3` and `tabSelect_3`, both reading
 * 服装.
 */
const CATEGORIES = { 1: '精灵', 2: '精灵王', 3: '服装', 4: '其他', 5: '角色' };

/**
 * Painted from back to front: the dark oval lies lowest, and each later one leaves a rim of those
 * before it.
 */
const podium: Recipe = () => ({
  width: 180,
  height: 60,
  body:
    oval(90, 34, 88, 25, TONES.purple.line) +
    oval(90, 32, 86, 24, TONES.purple.base) +
    oval(90, 25, 84, 21, TONES.purple.light) +
    oval(90, 25, 62, 13, '#fff', 0.6),
});

export default {
  tabBgNormal: button('cream'),
  tabBgSelect: size(170, 72, button('yellow')),
  ...Object.fromEntries(
    Object.entries(CATEGORIES).flatMap(([category, name]) => [
      [`tabNormal_${category}`, size(120, 40, caption(name, 'ink', 26))],
      [`tabSelect_${category}`, size(120, 40, caption(name, 'yellow', 28))],
    ]),
  ),
  owned: button('green', 'small', '已拥有'),
  line: divider(),
  sprig: icon('herb'),
  podium,
  clickAnyWhere: caption('点击任意位置关闭', 'pink', 26),
  buyInfo: caption('激活神祈后可购买该套装', 'yellow', 26),
} satisfies SkinBook;
