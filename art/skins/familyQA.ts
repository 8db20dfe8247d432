/*
 * Draws a field with two checked blankets and a hedge of flowers between them, plus the buttons
 * and markers that go with it. The blankets mirror each other around the middle of the field, and
 * the hedge is painted last because it overlaps their inner edges.
 */
import { shade, TONES, type Tone } from '../colour';
import { lettering } from '../lettering';
import { likeness } from '../likeness';
import { BLOSSOMS } from '../nature/blossoms';
import { actionIcon, button, panel, plate, type Recipe, type SkinBook, sign } from '../recipes';
import { disc, inset, place, rounded, stroke } from '../svg';

const [WIDTH, HEIGHT] = [1300, 476];
/**
 * A height of 476 - 32 = 444 leaves 16 above and below.
 */
const MAT = { y: 16, width: 628, height: HEIGHT - 32, radius: 30 };

/**
 * The hedge takes one flower for each even index from 0 to 6, so it needs four entries here.
 */
const FLOWERS = [
  BLOSSOMS.rose(TONES.pink),
  BLOSSOMS.daisy(TONES.white),
  BLOSSOMS.round(TONES.yellow),
  BLOSSOMS.rose(TONES.purple),
];

/** A picnic blanket for one side, with its name in the middle. */
function mat(x: number, tone: Tone, name: string): string {
  const box = { ...MAT, x };
  // Joins the lines into one path, so a set is painted at one opacity. The two directions are
  // separate strokes, so their crossings come out whiter and make the check.
  const stripes = (count: number, line: (index: number) => string) =>
    stroke(Array.from({ length: count }, (_, index) => line(index)).join(' '), '#fff', 26, 0.3);
  return (
    rounded(box, [tone.light, tone.light, tone.base], tone.dark, 3) +
    stripes(8, (index) => `M${x + 55 + index * 74} 50 V${HEIGHT - 50}`) +
    stripes(5, (index) => `M${x + 34} ${86 + index * 76} h${MAT.width - 68}`) +
    rounded(inset(box, 12), 'none', '#fff', 3) +
    lettering(name, x + MAT.width / 2, HEIGHT / 2 + 64, { size: 190, fill: shade(tone.light, 0.08) })
  );
}

const field: Recipe = () => {
  const { wood, blue, pink } = TONES;
  // Herbs are placed by their corner and flowers by their centre, hence 18 against 46: with a herb
  // of 56, both are centred at 46 + index * 64.
  const hedge = [0, 1, 2, 3, 4, 5, 6].map((index) =>
    index % 2
      ? likeness('herb', WIDTH / 2 - 28, 18 + index * 64, 56)
      : place(FLOWERS[index / 2], { x: WIDTH / 2, y: 46 + index * 64, scale: 0.62 }),
  );
  const body =
    rounded(
      { x: 2, y: 2, width: WIDTH - 4, height: HEIGHT - 4, radius: 42 },
      [wood.light, wood.base],
      wood.line,
      3,
    ) +
    mat(16, blue, '左') +
    mat(WIDTH - 16 - MAT.width, pink, '右') +
    hedge.join('');
  return { width: WIDTH, height: HEIGHT, body };
};

const ring: Recipe = () => ({
  width: 104,
  height: 104,
  body: disc(52, 52, 50, '#FFF3B8aa') + disc(52, 52, 45, TONES.yellow.base, TONES.yellow.line),
});

export default {
  'unpack/field': field,
  blue: button('blue'),
  pink: button('pink'),
  watch: actionIcon('eyes', '观战中', 'purple'),
  ring,
  face: plate('', 'cream'),
  name: panel('capsule'),
  arrow: sign('down', 'yellow'),
} satisfies SkinBook;
