/*
 * Draws the tree's essence in three grades and two sizes, and the figures of fairies. An essence
 * is laid out on a field of 100 by 100, so its side changes only the scale.
 */
import { TONES } from '../colour';
import { figure } from '../compositions';
import type { PathRule } from '../draw';
import { fairy } from '../people/cast';
import { leaf, twinkle } from '../spiritTree';
import { type Drawing, place, shape, sticker, stroke } from '../svg';

/**
 * By grade less one. The paths admit grades 1 to 3 only.
 */
const GRADES = [TONES.green, TONES.blue, TONES.purple];

/** A drop of the tree's sap. It has as many leaves and sparks as its grade. */
function essence(grade: number, side: number): Drawing {
  const { light, base, dark, line } = GRADES[grade - 1];
  // Repeats a drawing once per grade and passes its distance from the middle: 0 for grade 1, -0.5
  // and 0.5 for grade 2, -1, 0 and 1 for grade 3.
  const each = (draw: (fromMiddle: number) => string) =>
    Array.from({ length: grade }, (_, index) => draw(index - (grade - 1) / 2)).join('');
  const body = [
    each((at) => place(leaf(), { x: 50, y: 36, rotate: at * 62 + 12, scale: 0.9 })),
    shape('M50 26 C62 40 78 50 78 66 C78 98 22 98 22 66 C22 50 38 40 50 26Z', [light, base, dark], line, 3),
    stroke('M33 60 Q35 52 42 46', '#FFFFFF', 4, 0.85),
    each((at) => place(twinkle(13 - grade * 1.5), { x: 50 + at * 16, y: 70 - Math.abs(at) * 2 })),
  ].join('');
  return { width: side, height: side, view: [0, 0, 100, 100], body: sticker(body, 100, 100) };
}

export default [
  [/^res\/itemIcon\/\w+\/153300([1-3])\.png$/, (grade) => essence(+grade, 100)],
  [/^res\/itemUI\/\w+\/153300([1-3])\.png$/, (grade) => essence(+grade, 220)],
  [/^res\/itemUI\/fairySprite\/(\d+)\.png$/, (id) => figure(fairy(+id))],
] satisfies PathRule[];
