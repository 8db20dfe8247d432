/*
 * Draws the talk boxes, name plates and buttons of a story scene. Most recipes here take a width
 * and height with defaults and lay flowers over a base such as a wood panel, card or capsule.
 * `leaf` and `blossom` are the building blocks, `bunch` combines them, and `mirrored` repeats an
 * ornament at the other end. Ornaments keep their own size and are placed from an edge, so a box
 * can be stretched without distorting them.
 */
import { TONES, type Tone } from '../colour';
import { roundButton } from '../interface/buttons';
import { capsule, card, softShadow, woodPanel } from '../interface/panels';
import { captionText } from '../lettering';
import { BLOSSOMS } from '../nature/blossoms';
import { barBack, type Recipe, ribbon, round, type SkinBook, sign, size } from '../recipes';
import { inset, mirrored, place, rounded, shape, stroke } from '../svg';

const blossom = (tone: Tone, x: number, y: number, scale: number, rotate = 0) =>
  place(BLOSSOMS.round(tone), { x, y, scale, rotate });

/**
 * The stalk is at 0 0, so x and y say where the leaf is attached and the rotation swings its tip
 * around that point.
 */
const leaf = (x: number, y: number, rotate: number, scale = 1) =>
  place(
    shape('M0 0 C8 -16 30 -20 46 -10 C36 6 14 10 0 0 Z', ['#C9EE94', '#8FD05A'], '#4E8F34', 2.4) +
      stroke('M6 -2 Q24 -8 38 -9', '#E9FBCB', 2),
    { x, y, rotate, scale },
  );

/** A small bunch of flowers for a corner. */
const bunch = (x: number, y: number) =>
  leaf(x, y, -64, 0.8) +
  leaf(x + 4, y + 4, 18, 0.86) +
  leaf(x, y + 4, 104, 0.7) +
  blossom(TONES.pink, x, y, 0.56, 10) +
  blossom(TONES.yellow, x + 26, y + 14, 0.34, 40);

/** Talk box of a story, with flowers on its edge. */
const talkBox: Recipe = ({ width = 839, height = 188 }) => {
  const { body } = woodPanel({ width, height, corner: 44 });
  // Only the height moves the bunch: at 188 it sits at 148. The mirrored copy uses the full width,
  // so at 839 its middle lies at 809, as far from the right edge as the first is from the left.
  return { width, height, body: body + bunch(30, height - 40) + mirrored(bunch(30, height - 40), width) };
};

/** A dark band for lines without a speaker. */
const aside: Recipe = ({ width = 839, height = 188 }) => {
  const edge = { x: 6, y: 6, width: width - 12, height: height - 12, radius: 34 };
  const line = inset(edge, 9);
  return {
    width,
    height,
    body: rounded(edge, '#4A3A5E', undefined, 0, 0.78) + rounded(line, 'none', '#F5DFA8', 2.4, 0.75),
  };
};

/** Talk box with a jagged edge, for shouts. */
const outcry: Recipe = ({ width = 839, height = 188 }) => {
  // These margins hold the spikes, whose longest reach is 25. A longer spike would need wider
  // margins or its point would be cut off.
  const inner = { left: 28, top: 26, right: width - 28, bottom: height - 26 };
  const points: string[] = [];
  const side = (from: [number, number], to: [number, number], out: [number, number], count: number) => {
    for (let i = 0; i < count; i++) {
      // `share` is the way along the side and `reach` the distance outwards from it.
      const at = (share: number, reach: number) =>
        `${from[0] + (to[0] - from[0]) * share + out[0] * reach} ${from[1] + (to[1] - from[1]) * share + out[1] * reach}`;
      // Each step adds a point on the side and a spike halfway to the next one, in turn 25 and 18
      // long. At a width of 839 the first pair is 28 26 and about 51 1. The end of a side is left
      // out because the next side starts there.
      points.push(at(i / count, 0), at((i + 0.5) / count, i % 2 ? 18 : 25));
    }
  };
  const { left, top, right, bottom } = inner;
  // The sides have to follow each other around the box, each starting where the last one ended, or
  // the outline would cross itself. The numbers of spikes are fixed, so a wider box gets wider
  // spikes.
  side([left, top], [right, top], [0, -1], 17);
  side([right, top], [right, bottom], [1, 0], 4);
  side([right, bottom], [left, bottom], [0, 1], 17);
  side([left, bottom], [left, top], [-1, 0], 4);
  const burst = shape(`M${points.join(' L')} Z`, ['#FFE99A', '#FFB7C8'], '#D9608A', 3.5);
  const paper = { x: left, y: top, width: right - left, height: bottom - top, radius: 24 };
  // The paper covers the inside of the burst up to the feet of the spikes.
  return { width, height, body: burst + rounded(paper, '#FFFBF0', '#F5A8BE', 2.5) };
};

/** A plate with a name, with a blossom at its outer end. */
const namePlate: Recipe = ({ width = 226, height = 58 }) => {
  const { light, base, dark, line } = TONES.pink;
  // The radius is half the box's height, which makes the ends round at any height: 58 gives a box
  // of 45 and a radius of 22.5.
  const box = { x: 10, y: 5, width: width - 16, height: height - 13, radius: (height - 13) / 2 };
  const gloss = { x: 34, y: 10, width: width - 66, height: 5, radius: 3 };
  const body =
    softShadow(box) +
    rounded(box, [light, base, dark], line, 3) +
    rounded(gloss, '#fff', undefined, 0, 0.6) +
    leaf(18, 32, 150, 0.5) +
    blossom(TONES.yellow, 20, height / 2 - 1, height / 150, 12);
  return { width, height, body };
};

/** Background of a text that floats in the scene. */
const floating: Recipe = ({ width = 500, height = 174 }) => {
  const { body } = card({ width, height, corner: 40 }, '#FFFDF6', '#E9B872');
  const corner = leaf(34, height - 28, 0, 0.8) + blossom(TONES.blue, 32, height - 30, 0.4);
  return { width, height, body: body + corner };
};

const choice: Recipe = ({ width = 124, height = 73 }) => {
  const { body } = capsule({ width, height, corner: height / 2 });
  // Leaves come before the blossom, which hides their stalks. The ornament is placed for the
  // default height of 73 and does not move with another.
  const end = leaf(20, 40, -40, 0.42) + leaf(20, 36, 60, 0.36) + blossom(TONES.pink, 22, 34, 0.3);
  return { width, height, body: body + end + mirrored(end, width) };
};

/** A round button with its name at the foot. */
const word =
  (text: string, signs: string, tone: 'green' | 'yellow'): Recipe =>
  ({ width = 92, height = 74 }) => {
    // Taking 28 from the middle centres a button that is 56 wide, so at the default width of 92 it
    // starts at 18. The signs are drawn in the button's own coordinates and therefore have their
    // middle at x 28.
    const button = place(roundButton(TONES[tone], signs), { x: width / 2 - 28, y: 0 });
    return { width, height, body: button + captionText(text, width / 2, height - 6, 24, TONES[tone], width) };
  };

const SKIP = 'M17 15 L27 25 L17 35 M29 15 L39 25 L29 35';
const LINES = 'M18 17 H38 M18 25 H38 M18 33 H30';
/**
 * The dark stroke lies under the white one and leaves 2.25 on each side, which keeps the sign
 * readable on a light button.
 */
const white = (path: string, tone: Tone) => stroke(path, tone.line, 10) + stroke(path, '#fff', 5.5);

const autoButton: Recipe = ({ width = 146, height = 52 }) => {
  const { body } = capsule({ width, height, corner: height / 2 });
  // The socket is left empty here; the tick `img_auto` is a separate picture. The words are
  // centred at 92, to the right of it.
  const socket = rounded({ x: 11, y: 8, width: 34, height: 34, radius: 17 }, '#F0DDB6', '#C9955E', 2);
  return { width, height, body: body + socket + captionText('自动', 92, 34, 26, TONES.green) };
};

const thumb: Recipe = ({ width = 20, height = 74 }) => {
  const { light, base, dark, line } = TONES.pink;
  const box = { x: 2, y: 2, width: width - 4, height: height - 4, radius: 8 };
  return { width, height, body: rounded(box, [light, base, dark], line, 2.5) };
};

/**
 * The scale follows the width, so the default of 24 draws the blossom at 0.24.
 */
const said: Recipe = ({ width = 24, height = 24 }) => ({
  width,
  height,
  body: blossom(TONES.pink, width / 2, height / 2, width / 100),
});

/**
 * Both name keys share one recipe, so a change to `namePlate` shows in both places.
 */
export default {
  'unpack/img_normal': talkBox,
  'unpack/img_aside': aside,
  'unpack/img_shock': outcry,
  img_name: namePlate,
  img_floatName: namePlate,
  img_float: floating,
  btn_continue: round('down', 'green'),
  btn_continue2: sign('down', 'yellow'),

  btn_auto: autoButton,
  img_auto: round('yes', 'green'),
  btn_log: word('回顾', white(LINES, TONES.yellow), 'yellow'),
  btn_skip: word('跳过', white(SKIP, TONES.green), 'green'),

  img_choice: choice,
  img_chosen: size(44, 44, round('yes', 'yellow')),

  title_log: ribbon('剧情回顾', 'pink'),
  img_track: barBack(),
  img_thumb: thumb,
  img_said: said,
} satisfies SkinBook;
