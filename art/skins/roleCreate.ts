/*
 * Draws the skins for creating a player: two buttons with a figure, a flower border, an empty face
 * and the fields for a name. The button recipes read the `cell` they are asked for and choose
 * between a coloured and a faded state. The flower border is drawn from a seeded random source, so
 * it looks the same each time it is drawn at the same size.
 */
import { SeededRandom } from '#rules/random';
import { hueTone, TONES } from '../colour';
import { capsule, card } from '../interface/panels';
import { captionText } from '../lettering';
import { BLOSSOMS } from '../nature/blossoms';
import { FIRST_SUIT, inSuit } from '../people/cast';
import { SKIN } from '../people/draw';
import type { Sex } from '../people/person';
import { assemble } from '../people/slots';
import { caption, icon, panel, type Recipe, ribbon, round, type SkinBook } from '../recipes';
import { clipped, disc, nested, place, rounded, shape, stroke } from '../svg';

/** Button for a sex, with the figure of a new player. It is faded while the other sex is chosen. */
const newcomer =
  (sex: Sex, text: string, tone: 'pink' | 'blue'): Recipe =>
  ({ width = 170, height = 104, cell }) => {
    // Cell 1 is the chosen state. Any other value, a missing one included, gives the grey, faded
    // button.
    const isChosen = cell === 1;
    const { light, base, line } = TONES[isChosen ? tone : 'grey'];
    const ground = card({ width, height, corner: 30 }, isChosen ? light : '#F6F1E8', line);
    // The window for the figure is smaller than the card, so the card's edge stays visible round
    // the clipped bust.
    const inside = { x: 5, y: 4, width: width - 10, height: height - 11, radius: 16 };
    const head = {
      width: 100,
      height: 100,
      view: [52, 14, 296, 296] as const,
      body: assemble(inSuit(FIRST_SUIT, sex)),
    };
    const bust = clipped(nested(head, 3, 5), rounded(inside, '#000'));
    const shown = isChosen ? bust : `<g opacity="0.55">${bust}</g>`;
    // The ring is added after the bust so that the figure cannot cover it; the letters come later
    // still.
    const ring = isChosen
      ? rounded({ x: 4, y: 3, width: width - 8, height: height - 9, radius: 18 }, 'none', base, 5)
      : '';
    const letters = captionText(text, width - 42, height * 0.58, 27, TONES[isChosen ? tone : 'grey']);
    return { width, height, body: ground.body + shown + ring + letters };
  };

/** Flowers in the foreground of the room. */
const flowers: Recipe = ({ width = 1624, height = 220 }) => {
  // Each call takes the next value from the same source. Adding, removing or reordering one
  // changes all the leaves or flowers that follow it.
  const random = new SeededRandom('window box');
  const kinds = [BLOSSOMS.round, BLOSSOMS.daisy, BLOSSOMS.tulip, BLOSSOMS.rose, BLOSSOMS.lily];
  const leaf = (x: number, y: number, rotate: number, scale: number) =>
    place(
      shape('M0 0 C-22 -40 -18 -96 0 -130 C18 -96 22 -40 0 0 Z', ['#B9E67E', '#6FB544'], '#4A8A31', 3) +
        stroke('M0 -8 V-108', '#DDF6BC', 3, 0.8),
      { x, y, rotate, scale },
    );
  /** The flowers are low in front of the figure and under the button. */
  const depth = (x: number) => 88 + 56 * Math.cos((x / width) * 4 * Math.PI);
  // At a width of 1624, `depth` is 144 at x = 0 and x = 812, and 32 at x = 406. A leaf's scale
  // follows it, (144 + 40) / 150 = 1.23 against (32 + 40) / 150 = 0.48.
  let [leaves, heads] = ['', ''];
  for (let x = 0; x <= width; x += 30)
    leaves += leaf(x, height + 20, random.between(-28, 28), (depth(x) + 40) / 150);
  // Heads sit between 0.45 and 1 of the depth above the lower edge. With depth 144 and height 220,
  // y lies between 76 and about 155.
  for (let x = 12; x <= width; x += 46) {
    const y = height - depth(x) * random.between(0.45, 1);
    const tone = hueTone(random.pick([352, 22, 86, 268, 205]));
    const pose = { scale: random.between(0.62, 0.9), rotate: random.between(-16, 16) };
    heads += place(random.pick(kinds)(tone), { x, y, ...pose });
  }
  // Heads follow all leaves, so that no leaf hides a flower.
  return { width, height, body: leaves + heads };
};

/**
 * An empty round face, to which features are added. It has no cheeks, since they would show beside the close-up of a
 * brow.
 */
const face: Recipe = ({ width = 100, height = 100 }) => ({
  width,
  height,
  body: disc(width / 2, height / 2, width * 0.46, [SKIN.light, SKIN.base], SKIN.line, 3),
});

/**
 * A corner of half the height gives fully round ends: 38 for the default height of 76.
 */
const field: Recipe = ({ width = 96, height = 76 }) => capsule({ width, height, corner: height / 2 });

export default {
  'unpack/flowers': flowers,
  woman: newcomer('female', '女孩', 'pink'),
  man: newcomer('male', '男孩', 'blue'),
  title: caption('你想长成什么样子？', 'ink', 28),
  row: panel('inset'),
  face,
  prev: round('left', 'yellow'),
  next: round('right', 'yellow'),
  create: caption('就是我啦', 'green', 36),

  titleName: ribbon('你叫什么名字', 'pink'),
  field,
  dice: icon('game-die'),
  sure: caption('确定', 'green'),
} satisfies SkinBook;
