/*
 * Supplies the pictures for lining up a team before a battle. The lawn and the outline of a seat
 * are drawn here at fixed sizes, whatever size is asked for; the remaining names use shared
 * recipes for buttons, icons and signs.
 */
import { TONES } from '../colour';
import { pad, praySlot } from '../interface/lineup';
import { likeness } from '../likeness';
import { actionIcon, button, digits, icon, type Recipe, type SkinBook, sign, size } from '../recipes';
import { oval, rounded } from '../svg';

/**
 * Name, left and top of each flower, which is drawn 36 wide. The rightmost starts at 724 and ends
 * at 760, within the lawn. Without `as const` the names and numbers would merge into one type and
 * could not be passed on separately.
 */
const FLOWERS = [
  ['tulip', 22, 30],
  ['blossom', 70, 120],
  ['four-leaf-clover', 26, 230],
  ['blossom', 24, 410],
  ['tulip', 716, 250],
  ['blossom', 660, 340],
  ['four-leaf-clover', 724, 376],
] as const;

/** The lawn on which the team lines up. */
const field: Recipe = () => {
  // The lawn comes first and the flowers last, so that the pale oval does not veil them.
  const { light, base, dark } = TONES.leaf;
  const body =
    rounded({ x: 2, y: 2, width: 778, height: 464, radius: 22 }, ['#DDF4B4', light, base], dark, 3) +
    oval(350, 262, 300, 186, '#fff', 0.2) +
    FLOWERS.map(([name, x, y]) => likeness(name, x, y, 36)).join('');
  return { width: 782, height: 468, body };
};

/** Outline of a seat, which is also visible when the seat is empty. */
const outline: Recipe = () => ({
  width: 168,
  height: 64,
  body: '<ellipse cx="84" cy="31" rx="79" ry="25" fill="#fff" fill-opacity="0.3" stroke="#fff" stroke-width="3" stroke-dasharray="10 7"/>',
});

export default {
  field,
  outline,
  pad,
  praySlot,
  star: icon('star'),
  beats: sign('right', 'yellow'),
  power: size(280, 42, digits('yellow')),
  useing: button('pink', 'small', '使用中'),
  change: button('blue', 'small', '切换'),
  btn_l_y_contract: button('yellow', 'small', '收起'),
  btn_l_y_expend: size(130, 50, button('yellow', 'small', '展开')),
  partners: actionIcon('butterfly', '精灵', 'green'),
  prayers: actionIcon('sparkles', '神祈', 'purple'),
} satisfies SkinBook;
