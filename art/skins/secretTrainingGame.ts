/*
 * Draws the skins of a woodcutting game: the tree, two cutting buttons, a gauge and the start
 * panel with its sketch and rules. Trunk and branch recipes are exported for play and also called
 * directly in `safeSide`, so the sketch shows the same tree as the game. Left and right versions
 * are made by mirroring one drawing.
 */
import { TRAINER } from '#ui/secretTrainingGame/secretTrainingStartPanelUI';
import { TONES } from '../colour';
import { half } from '../compositions';
import { captionText, lettering } from '../lettering';
import { likeness } from '../likeness';
import { rule, sketch } from '../miniGame/startPanel';
import { branch, clearing, segment } from '../miniGame/tree';
import { role } from '../people/cast';
import { icon, type Recipe, ribbon, type SkinBook } from '../recipes';
import { disc, mirrored, nested, place, rounded, shape, stroke } from '../svg';

/** A round button with an arrow that shows where the log will fly. */
const cutButton =
  (text: string, toRight: boolean): Recipe =>
  () => {
    // Side decides colour as well as direction: yellow for right, blue for left.
    const tone = toRight ? TONES.yellow : TONES.blue;
    // Drawn pointing left; for the right button it is mirrored within the width of 180. The text
    // is added separately and so stays readable.
    const arrow = shape('M40 76 L84 40 V60 H134 V92 H84 V112 Z', '#FFFFFF', tone.line, 4);
    return {
      width: 180,
      height: 186,
      body:
        disc(90, 97, 84, tone.dark, tone.line, 4) +
        disc(90, 88, 84, [tone.light, tone.base], tone.line, 4) +
        stroke('M30 58 C38 38 54 24 74 19', '#FFFFFF', 7, 0.8) +
        (toRight ? mirrored(arrow, 180) : arrow) +
        captionText(text, 90, 146, 30, tone),
    };
  };

/**
 * The two columns fit into each other: `life`, 28 by 245, leaves a margin of 6 on all sides when
 * centred in `gauge`, 40 by 257.
 */
const column =
  (paint: string | string[], line: string, width: number, height: number): Recipe =>
  () => ({
    width,
    height,
    body: rounded({ x: 2, y: 2, width: width - 4, height: height - 4, radius: width / 2 }, paint, line, 3),
  });

/** A branch on the left, and the woodcutter safe on the right. */
function safeSide(): string {
  // Four segments, each 57 higher than the one before. They are placed before scaling, so the step
  // in the sketch is 57 × 0.64, about 36.5.
  const trunk = [0, 1, 2, 3].map((level) => nested(segment(), -100, -100 - level * 57)).join('');
  return (
    place(nested(branch(), -299, -321) + trunk, { x: 235, y: 188, scale: 0.64 }) +
    nested(half(role(TRAINER), 120), 322, 12) +
    likeness('collision', 62, 84, 56) +
    lettering('会撞到', 92, 176, { size: 24, fill: '#D9405F' }) +
    lettering('站这边，向左砍', 382, 176, { size: 21, fill: TONES.green.line })
  );
}

export default {
  trunk: segment,
  branch,
  'unpack/clearing': clearing,
  left: cutButton('向左砍', false),
  right: cutButton('向右砍', true),
  // Two marks at the ends of a 250 wide strip, with the middle left free between them.
  level: () => ({
    width: 250,
    height: 40,
    body: [0, 1]
      .map((side) => {
        // Points right and covers x = 4 to 34. The mirrored copy covers 216 to 246, so the two
        // point at each other.
        const mark = shape('M4 4 L34 20 L4 36 Z', ['#FFFFFF', TONES.yellow.base], TONES.yellow.line, 3);
        return side ? mirrored(mark, 250) : mark;
      })
      .join(''),
  }),
  gauge: column('#FFF6E0', TONES.cream.line, 40, 257),
  life: column([TONES.pink.base, TONES.pink.dark], TONES.pink.line, 28, 245),
  heart: icon('red-heart'),
  axe: icon('axe'),
  title: ribbon('秘密训练'),
  sketch: sketch(safeSide),
  rule1: rule('向左砍会站到右边，向右砍会站到左边'),
  rule2: rule('躲开树枝，被撞到三次就结束啦'),
  rule3: rule('60秒内砍得越多，奖励越丰厚'),
} satisfies SkinBook;
