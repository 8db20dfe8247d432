/*
 * Turns tones and numbers into strings of SVG from which monsters are assembled. Callers join the
 * pieces with +, and whatever comes later is painted over what came before. Most pieces share one
 * outline width and take their colours from a Tone. The faces are strings built once round the
 * point 0, 0 and then moved and scaled into place. A monster receives its face as a function, so
 * the same drawing can be rendered with the mood it asks for or with the hurt one.
 */
import { hueTone, TONES, type Tone } from '../colour';
import { disc, mirrored, oval, place, rounded, shape, stroke } from '../svg';

/** Monsters are drawn in a square of this side, looking to the left, with their feet on the ground line. */
export const SPACE = 240;
export const GROUND = 214;

const EYE = '#3E2A2A';
const LINE = 3.2;

export const vivid = (hue: number) => hueTone(hue, { lightness: 0.76, chroma: 0.15 });
export const deep = (hue: number) => hueTone(hue, { lightness: 0.62, chroma: 0.1 });
export const dull = (hue: number, lightness = 0.78) => hueTone(hue, { lightness, chroma: 0.03 });
export const SNOW: Tone = { light: '#FFFFFF', base: '#E9F3FB', dark: '#C9DDEE', line: '#7C9DBD' };
export const GOLD = TONES.yellow;

const fill = (tone: Tone) => [tone.light, tone.base, tone.base];

export const part = (path: string, tone: Tone) => shape(path, fill(tone), tone.line, LINE);
/** A shape in darker colours, for parts behind the body. */
export const shaded = (path: string, tone: Tone) => shape(path, [tone.base, tone.dark], tone.line, LINE);
export const ball = (x: number, y: number, radius: number, tone: Tone) =>
  disc(x, y, radius, fill(tone), tone.line, LINE);
/**
 * Two half arcs make the oval, because part takes a path. With x = 120 and rx = 70 the line starts
 * at 50, swings over to 190 and returns.
 */
export const egg = (x: number, y: number, rx: number, ry: number, tone: Tone) =>
  part(`M${x - rx} ${y} a${rx} ${ry} 0 1 0 ${2 * rx} 0 a${rx} ${ry} 0 1 0 ${-2 * rx} 0 Z`, tone);
export const block = (x: number, y: number, width: number, height: number, radius: number, tone: Tone) =>
  rounded({ x, y, width, height, radius }, fill(tone), tone.line, LINE);
/** An arm, a leg or a tail. */
export const limb = (path: string, tone: Tone, width = 10) =>
  stroke(path, tone.line, width + 2 * LINE) + stroke(path, tone.base, width);

/**
 * Pass the piece for one side only. Its twin is mirrored across the middle of the drawing, so x =
 * 92 gives 240 - 92 = 148, and it is painted after the original.
 */
export const both = (body: string) => body + mirrored(body, SPACE);
export const feet = (tone: Tone, x = 92) => both(egg(x, 206, 18, 9, tone));
export const belly = (x: number, y: number, rx: number, ry: number) => oval(x, y, rx, ry, '#fff', 0.55);
export const gloss = (x: number, y: number) => stroke(`M${x} ${y} q6 -16 24 -22`, '#fff', 7, 0.6);

type Spot = readonly [x: number, y: number, radius: number];

export const spots = (colour: string, ...list: Spot[]) =>
  list.map(([x, y, radius]) => disc(x, y, radius, colour)).join('');

/** Round shapes with one common outline, for clouds, wool and leaves. */
export const fluff = (tone: Tone, ...list: Spot[]) =>
  list.map(([x, y, radius]) => disc(x, y, radius + LINE, tone.line)).join('') +
  list.map(([x, y, radius]) => disc(x, y, radius, tone.base)).join('') +
  list
    .map(([x, y, radius]) => oval(x - 2, y - radius * 0.22, radius * 0.76, radius * 0.68, tone.light))
    .join('');

export const star = (x: number, y: number, scale: number, tone = GOLD) =>
  place(part('M0 -22 L7 -8 L22 -6 L11 5 L14 20 L0 12 L-14 20 L-11 5 L-22 -6 L-7 -8 Z', tone), {
    x,
    y,
    scale,
  });

/**
 * The root of the leaf is at 0, 0, so rotate swings the leaf about the point where it is attached.
 */
export const leaf = (x: number, y: number, rotate: number, scale = 1) =>
  place(
    part('M0 0 C-18 -10 -16 -32 0 -42 C16 -32 18 -10 0 0 Z', TONES.leaf) +
      stroke('M0 -4 V-28', TONES.leaf.dark),
    {
      x,
      y,
      rotate,
      scale,
    },
  );

export const crown = (x: number, y: number, scale: number, tone = GOLD) =>
  place(part('M-26 0 L-32 -32 L-14 -18 L0 -40 L14 -18 L32 -32 L26 0 Z', tone) + disc(0, -12, 5, '#FF8FA3'), {
    x,
    y,
    scale,
    rotate: -6,
  });

const sides = (body: string) => body + mirrored(body, 0);

/**
 * The eyes are placed by their x and not mirrored, so that the highlights sit on the same side in
 * both of them.
 */
const OPEN = [-24, 24]
  .map(
    (x) => oval(x, 0, 10, 12.5, EYE) + oval(x - 3.5, -5, 4, 4.8, '#fff') + oval(x + 3, 5, 2.2, 2.2, '#fff'),
  )
  .join('');
const SMILE = stroke('M-10 15 q5 8 10 1 q5 7 10 -1', EYE, 3);
const SHOUT = shape('M-11 15 C-8 32 8 32 11 15 Z', '#B8485A', EYE, 2.4);

/**
 * Every entry is drawn round the point between the eyes. Brows are given for the left only and
 * doubled by sides, while the tear of 'sad' stays outside it and appears once. 'sleepy' and 'hurt'
 * leave out OPEN because they draw closed eyes of their own.
 */
const MOODS = {
  glad: OPEN + SMILE,
  cheeky: OPEN + SHOUT + shape('M-7 16 l3.5 6 l3.5 -6 Z', '#fff'),
  cross: OPEN + sides(stroke('M-37 -21 L-14 -12', EYE, 4.5)) + stroke('M-9 23 q9 -9 18 0', EYE, 3),
  bold: OPEN + sides(stroke('M-37 -20 L-15 -14', EYE, 4.5)) + stroke('M-9 17 q10 8 19 -3', EYE, 3),
  sad: `${OPEN + sides(stroke('M-36 -14 L-16 -21', EYE, 3.5)) + stroke('M-8 22 q8 -7 16 0', EYE, 3)}${shape('M-33 12 q-9 14 0 15 q9 -1 0 -15 Z', '#BDEBFF', '#58AEDC', 1.5)}`,
  startled: OPEN + oval(0, 21, 5.5, 7, '#B8485A'),
  sleepy: sides(stroke('M-35 0 q11 11 22 0', EYE, 4)) + oval(0, 19, 4.5, 5, '#B8485A'),
  /** Without a mouth, for monsters that have a beak or a snout. */
  eyes: OPEN,
  hurt: sides(stroke('M-34 -9 L-16 0 L-34 9', EYE, 4.5)) + stroke('M-12 21 l6 -5 l6 5 l6 -5 l6 5', EYE, 3),
};

export type Mood = keyof typeof MOODS;

/** Draws a face. `x` and `y` are the point between its eyes. */
export type Face = (x: number, y: number, mood: Mood, scale?: number) => string;

/**
 * The blush goes down first so that the eyes and mouth stay on top of it.
 */
export const ownFace: Face = (x, y, mood, scale = 1) =>
  place(sides(oval(-39, 16, 10, 6, '#FF7F9A', 0.55)) + MOODS[mood], { x, y, scale });

/**
 * Ignores the mood that the monster asks for. A missing scale is passed on as undefined, which
 * lets the default of ownFace apply.
 */
export const hurtFace: Face = (x, y, _mood, scale) => ownFace(x, y, 'hurt', scale);

/** Monsters by their ids. */
export type Bestiary = Record<number, (face: Face) => string>;
