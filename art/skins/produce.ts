/*
 * Draws a production view's cards, slots and signs, and a jar that fills up. `card` and
 * `warehouse` take the variant first and return a recipe, so one drawing serves both card states
 * and another the four jar states. The generated jar entries are spread into the same map as the
 * literal ones.
 */
import { TONES } from '../colour';
import { jar } from '../interface/gauges';
import { captionText } from '../lettering';
import { likeness } from '../likeness';
import {
  caption,
  icon,
  like,
  panel,
  plate,
  type Recipe,
  ribbon,
  round,
  type SkinBook,
  sign,
  size,
} from '../recipes';
import { rounded, shape } from '../svg';

/** A card with a round window of light for its picture. */
const card =
  (fill: readonly string[], line: string, lineWidth: number): Recipe =>
  ({ width = 227, height = 395 }) => ({
    width,
    height,
    body:
      rounded({ x: 3, y: 3, width: width - 6, height: height - 6, radius: 22 }, fill, line, lineWidth) +
      rounded({ x: 14, y: 56, width: width - 28, height: 150, radius: 18 }, ['#E3F5FD', '#E9F7D2']),
  });

/** The warehouse's jar, with a number of goods in it. */
const warehouse =
  (filling: number): Recipe =>
  () => {
    // Rows from the bottom of the jar upwards, two goods in each. `slice(0, filling)` takes the
    // lowest rows: 0 leaves the jar empty, 2 shows four goods and 3 shows all six.
    const goods = [
      likeness('tulip', 20, 60, 28) + likeness('hibiscus', 43, 61, 28),
      likeness('honey-pot', 43, 40, 28) + likeness('blossom', 20, 41, 28),
      likeness('cookie', 21, 19, 26) + likeness('strawberry', 44, 18, 26),
    ];
    const glass = jar();
    const name = captionText('仓库', 46, 108, 19, TONES.yellow);
    // The spread keeps the jar's own size. Goods and name follow its body in the string, so they
    // are painted over it.
    return { ...glass, body: glass.body + goods.slice(0, filling).join('') + name };
  };

/**
 * Centred in the 72 by 72 picture of `shade`: 1.5 + 69 + 1.5 = 72.
 */
const SLOT = { x: 1.5, y: 1.5, width: 69, height: 69, radius: 14 };

export default {
  title: ribbon('家园生产'),
  left: round('left', 'yellow'),
  right: round('right', 'yellow'),
  arrow: sign('right', 'green'),
  ...Object.fromEntries([0, 1, 2, 3].map((filling) => [`btn_cangku_${filling}`, warehouse(filling)])),

  // cards
  bgNormal: card(['#FFFFFF', '#FFFDF6'], '#F0D3A4', 3),
  bgSelect: card(['#FFFBE6', '#FFEFB8'], '#F2AE3C', 5),
  pointer: () => ({ width: 36, height: 22, body: shape('M3 2 H33 L18 20 Z', '#F2AE3C') }),
  badge: plate('', 'yellow'),
  info: size(46, 46, round('search', 'blue')),
  raise: size(50, 50, round('up', 'green')),
  stack: icon('basket'),
  clock: icon('alarm-clock'),
  seeds: like('res/itemIcon/seed/2000001.png'),
  planted: icon('seedling'),
  beans: like('res/itemIcon/money/9900001.png'),
  leaves: like('res/itemIcon/money/9900002.png'),
  leisure: caption('空闲中', 'blue'),
  '1600001': like('res/itemIcon/material/820001.png'),

  // slots
  slot: panel('paper'),
  shade: () => ({ width: 72, height: 72, body: rounded(SLOT, '#4A3226', undefined, 0, 0.45) }),
  wait: icon('hourglass-not-done'),
} satisfies SkinBook;
