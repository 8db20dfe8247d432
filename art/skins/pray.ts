/*
 * Draws the light and cloud behind a prayer form and lists them with captions, icons and sized
 * buttons. `halo` ignores the room it is offered, so its picture has a fixed size.
 */
import { actionIcon, caption, icon, plate, type Recipe, round, type SkinBook, size } from '../recipes';
import { disc, glow, oval } from '../svg';

/**
 * Centre x, centre y and radius, mirrored about x = 250, the middle of the 500 wide picture.
 * `halo` draws the row twice, first 7 lower in lilac, so that a rim shows beneath the cream.
 */
const PUFFS = [
  [110, 528, 22],
  [172, 524, 34],
  [250, 524, 38],
  [328, 524, 34],
  [390, 528, 22],
];

/**
 * `light.url` refers to `light.definition`, so `halo` has to put both into its body.
 */
const light = glow(
  [
    [0, '#FFF9E6', 0.6],
    [0.5, '#F4EAFF', 0.36],
    [1, '#F4EAFF', 0],
  ],
  { x: 0.5, y: 0.5, radius: 0.5 },
);

/** Light behind a prayer form, and the cloud under its feet. */
const halo: Recipe = () => ({
  width: 500,
  height: 570,
  body: [
    light.definition + disc(250, 250, 248, light.url),
    ...PUFFS.map(([x, y, radius]) => oval(x, y + 7, radius * 1.5, radius, '#CFC4EE')),
    ...PUFFS.map(([x, y, radius]) => oval(x, y, radius * 1.5, radius, '#FFFDF8')),
  ].join(''),
});

export default {
  halo,
  left: size(72, 72, round('left', 'yellow')),
  right: size(72, 72, round('right', 'yellow')),
  details: size(76, 84, actionIcon('magnifying-glass-tilted-left', '详情', 'blue')),
  suit: icon('dress'),
  nest: size(124, 124, plate('', 'grey')),
  nest_lit: size(124, 124, plate('', 'yellow')),
  locked: icon('locked'),
  t_b_sq: caption('神祈', 'green'),
  t_b_swzd: caption('设为主打', 'green'),
  heart: icon('red-heart'),
  owned: caption('已拥有', 'green', 24),
} satisfies SkinBook;
