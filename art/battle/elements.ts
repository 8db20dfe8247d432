/*
 * Draws the SVG pieces that the battle effects are put together from: the colour and sign of an
 * element, and the light, ring, star and blade that take a colour. An element is a number from 1
 * to 5, and both its colour and its sign are looked up by that number. The pieces are strings of
 * SVG drawn round the point 0, 0, so callers can join them with `+` and then move, turn or scale
 * the result.
 */
import { hueTone, type Tone } from '../colour';
import { glow, oval, place, shape, stroke } from '../svg';

export const [FIRE, WATER, WIND, LIGHT, DARK] = [1, 2, 3, 4, 5];

/**
 * Read with `element - 1`, so the order must follow the constants above: WIND is 3 and takes
 * `HUES[2]`, which is 150.
 */
const HUES = [38, 240, 150, 90, 300];

export const toneOf = (element: number): Tone =>
  hueTone(HUES[element - 1], { lightness: 0.76, chroma: 0.17 });

const solid = (path: string, tone: Tone) => shape(path, ['#fff', tone.light, tone.base], tone.dark, 2.4);

const MOTIFS: Record<number, (tone: Tone) => string> = {
  [FIRE]: (tone) =>
    shape(
      'M2 -34 C4 -16 24 -10 22 8 C20 30 -20 30 -22 8 C-22 -2 -16 -8 -14 -16 C-8 -12 -4 -22 2 -34 Z',
      ['#FFB03A', '#FF5F45'],
      tone.line,
      2,
    ) + shape('M0 -6 C4 2 12 6 10 14 C8 24 -10 24 -11 14 C-12 6 -2 2 0 -6 Z', '#FFF0A0'),
  [WATER]: (tone) =>
    solid('M0 -28 C18 -4 22 8 17 17 C10 29 -10 29 -17 17 C-22 8 -18 -4 0 -28 Z', tone) +
    stroke('M-9 10 q1 8 8 9', '#fff', 3.5),
  [WIND]: (tone) =>
    solid('M-2 28 C-26 10 -20 -18 6 -30 C24 -10 22 16 -2 28 Z', tone) +
    stroke('M-2 26 Q0 0 4 -16', tone.dark),
  [LIGHT]: (tone) => solid('M0 -28 L8 -10 L27 -8 L13 6 L17 25 L0 15 L-17 25 L-13 6 L-27 -8 L-8 -10 Z', tone),
  [DARK]: (tone) =>
    shape(
      'M8 -26 C-32 -26 -34 26 4 27 C14 27 22 22 26 14 C-4 20 -12 -12 8 -26 Z',
      [tone.light, tone.dark],
      tone.line,
      2.4,
    ),
};

/** The element's sign, some 56 pixels high, round the point 0, 0. */
export const motif = (element: number): string => MOTIFS[element](toneOf(element));

export const sparkle = (tone: Tone) =>
  shape('M0 -20 C2 -5 5 -2 20 0 C5 2 2 5 0 20 C-2 5 -5 2 -20 0 C-5 -2 -2 -5 0 -20 Z', '#fff', tone.base, 2);

export function halo(tone: Tone, radius: number): string {
  const light = glow(
    [
      [0, '#FFFFFF', 0.95],
      [0.4, tone.base, 0.6],
      [1, tone.base, 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  // The definition has to travel with the oval, which refers to the gradient by its URL.
  return light.definition + oval(0, 0, radius, radius, light.url);
}

export function ring(tone: Tone, rx: number, ry = rx): string {
  // Two half arcs, because SVG draws nothing for an arc that ends where it starts. With `rx` 80
  // the path goes from -80 to 80 and back.
  const path = `M${-rx} 0 a${rx} ${ry} 0 1 0 ${2 * rx} 0 a${rx} ${ry} 0 1 0 ${-2 * rx} 0 Z`;
  return stroke(path, tone.base, 10, 0.75) + stroke(path, '#fff', 3.5);
}

/** Copies of a drawing turned evenly round the point 0, 0. */
export const around = (count: number, body: string) =>
  Array.from({ length: count }, (_, index) => place(body, { rotate: (360 * index) / count })).join('');

/** The trail of a blow, bulging to the left. */
export const blade = (tone: Tone) => solid('M26 -78 C-52 -44 -52 44 26 78 C-22 36 -22 -36 26 -78 Z', tone);
