/*
 * Draws the marks, frame and picnic scene of a story window. Stage marks share one size, with a
 * plate from the shared recipes under each subject; the treasure boxes lay a chest over such a
 * plate instead. The remaining pictures are shapes at fixed coordinates that ignore the room.
 */
import { littleHeart } from '../bonds';
import { chest } from '../chest';
import { TONES, type ToneName } from '../colour';
import { likeness } from '../likeness';
import { icon, layers, plate, type Recipe, round, type SkinBook, size } from '../recipes';
import { oval, place, rounded, shape, stroke } from '../svg';

const STAGE = 84;

const stage = (subject: string, tone: ToneName) => size(STAGE, STAGE, plate(subject, tone));
const box = (isOpen: boolean) =>
  size(
    STAGE,
    STAGE,
    layers(plate('', 'yellow'), (room) => {
      // The chest's full extent becomes the view before the smaller width and height are set, so
      // it shrinks to fit 56 by 52. A view that the chest already has is kept.
      const drawing = chest('pink', isOpen)(room);
      return {
        ...drawing,
        view: drawing.view ?? [0, 0, drawing.width, drawing.height],
        width: 56,
        height: 52,
      };
    }),
  );

/**
 * A line of 8 on an inset of 4 just touches the picture's edge. The white line on the same path
 * leaves 2.25 of pink on each side.
 */
const frame: Recipe = () => ({
  width: 424,
  height: 132,
  body:
    rounded({ x: 4, y: 4, width: 416, height: 124, radius: 20 }, 'none', TONES.pink.dark, 8) +
    rounded({ x: 4, y: 4, width: 416, height: 124, radius: 20 }, 'none', '#FFFFFF', 3.5),
});

const arrow: Recipe = () => ({
  width: 40,
  height: 42,
  body:
    shape(
      'M12 3 H28 V19 H37 L20 39 L3 19 H12 Z',
      [TONES.green.light, TONES.green.base],
      TONES.green.line,
      3,
    ) + stroke('M16 8 V20', '#FFFFFF', 2.5, 0.8),
});

/** A basket and tea for two on a cloth. */
const picnic: Recipe = () => ({
  width: 320,
  height: 190,
  body:
    oval(160, 152, 156, 34, TONES.green.light) +
    shape('M70 118 H250 L292 170 H28 Z', ['#FFF1F4', TONES.pink.light], TONES.pink.dark, 2.5) +
    stroke('M115 119 L94 169 M160 119 V169 M205 119 L226 169 M57 135 H263 M43 152 H277', '#FFFFFF', 5, 0.8) +
    likeness('basket', 112, 46, 96) +
    likeness('teacup-without-handle', 60, 110, 50) +
    likeness('teacup-without-handle', 210, 110, 50) +
    likeness('tulip', 4, 96, 48) +
    likeness('blossom', 274, 100, 42) +
    place(littleHeart(34), { x: 226, y: 40, rotate: 14 }) +
    place(littleHeart(22), { x: 98, y: 30, rotate: -16 }),
});

/**
 * The space inside the 'book1 _1' keys is part of the name, so a lookup has to contain it too.
 */
export default {
  item_3: stage('crossed-swords', 'purple'),
  'book1 _1': stage('closed-book', 'cream'),
  'book1 _2': stage('love-letter', 'pink'),
  'book1 _3': stage('open-book', 'pink'),
  miniGame: stage('puzzle-piece', 'blue'),
  treasurebox_1: box(false),
  treasurebox_2: box(true),
  jiantou: arrow,
  // The heart is drawn around its own origin, so it is placed at half the width and half the
  // height.
  dot: () => ({ width: 14, height: 13, body: place(littleHeart(12), { x: 7, y: 6.5 }) }),
  frame,
  fold: round('up', 'yellow'),
  lock: icon('locked'),
  picnic,
} satisfies SkinBook;
