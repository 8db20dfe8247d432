/*
 * Skins for the editor that places decorations: rings, captioned action buttons, confirm signs and
 * a strip of three ground types.
 */
import { TONES, type ToneName } from '../colour';
import { actionIcon, caption, layers, plate, type Recipe, round, type SkinBook, strip } from '../recipes';
import { disc, shape } from '../svg';

/**
 * With a tone, a stroke of 12 under one of 8 leaves an outline of 2 on both sides. Without one,
 * the disc is filled with translucent white.
 */
const ring =
  (tone: ToneName | undefined): Recipe =>
  () => ({
    width: 101,
    height: 101,
    body: tone
      ? disc(50.5, 50.5, 41, 'none', TONES[tone].line, 12) + disc(50.5, 50.5, 41, 'none', TONES[tone].base, 8)
      : disc(50.5, 50.5, 41, '#FFFFFF66', '#FFFFFF', 14),
  });

/** Three cells of the grid, above the name at the bottom of a button. */
const cells: Recipe = () => {
  // A hexagon 20 wide and 18 high round x, y. Neighbours are 15 across and 9 down, or 18 straight
  // down, so their edges meet exactly.
  const cell = (x: number, y: number) =>
    shape(`M${x - 10} ${y} l5 -9 h10 l5 9 l-5 9 h-10 Z`, ['#FFFFFF', TONES.leaf.light], TONES.leaf.line, 2);
  return { width: 76, height: 84, body: cell(30, 22) + cell(45, 31) + cell(30, 40) };
};
/**
 * The cells come second so that they lie over the button.
 */
const gridButton = (text: string, tone: ToneName) => layers(actionIcon('', text, tone), cells);

export default {
  circle: ring(undefined),
  circle1: ring('green'),

  btnClearAllDesc: actionIcon('broom', '收起装饰', 'purple'),
  btnShop: actionIcon('shopping-bags', '商店', 'pink'),
  btnShowGrid: gridButton('显示网格', 'green'),
  btnHideGrid: gridButton('隐藏网格', 'grey'),

  btnReverse: actionIcon('left-right-arrow', '翻转', 'blue'),
  btnMoveToPackage: actionIcon('package', '收回', 'yellow'),
  btnCancel: round('close', 'pink'),
  btnSure: round('yes', 'green'),

  none: caption('没有任何物品可以放置哟！', 'ink'),
  tick: round('yes', 'green'),
  // land, water, sky
  putType: strip(plate('seedling', 'green'), plate('droplet', 'blue'), plate('cloud', 'purple')),
} satisfies SkinBook;
