import { HUES, hueTone, TONES, type Tone } from '../colour';
import { emoji } from '../emoji';
import { ring } from '../nature/blossoms';
import { disc, oval, place, stroke } from '../svg';
import { bow } from './bow';
import { both, part } from './draw';

/** Behind the left side of the back; the other wing is its mirror image. */
const WING_STYLES = {
  fairy: (tone: Tone) =>
    `<g opacity=".9">${part('M188 300 C150 230 60 190 32 220 C10 250 60 320 188 312 Z', tone, ['#fff', tone.light, tone.base])}${part('M188 308 C130 312 70 340 74 380 C82 412 150 390 190 322 Z', tone, ['#fff', tone.light])}</g>` +
    stroke('M178 298 C140 264 92 238 52 232 M176 318 C140 330 110 350 92 374', tone.dark, 2.5, 0.5) +
    oval(66, 248, 9, 7, '#fff', 0.8) +
    oval(100, 362, 7, 6, '#fff', 0.8),
  butterfly: (tone: Tone) =>
    part('M190 300 C160 214 78 168 38 196 C8 224 40 318 188 316 Z', tone) +
    part('M190 310 C120 314 62 356 84 404 C110 440 172 390 194 330 Z', tone, [tone.base, tone.light]) +
    part('M150 274 C124 234 88 212 66 224 C52 240 80 282 150 290 Z', tone, ['#fff', tone.light], 1.5) +
    oval(104, 386, 13, 11, '#fff', 0.75) +
    oval(50, 214, 5, 5, '#fff', 0.9),
  feathers: (tone: Tone) =>
    part(
      'M190 300 C170 240 108 200 52 206 C44 222 54 234 66 238 C52 244 54 262 72 266 C60 276 70 292 88 292 C82 306 100 316 114 312 C118 328 160 334 192 318 Z',
      tone,
      ['#fff', '#fff', tone.light],
    ) +
    stroke(
      'M72 238 C100 238 124 250 142 266 M80 266 C104 264 124 272 140 284 M96 292 C112 288 128 292 142 298',
      tone.dark,
      2.5,
      0.5,
    ),
  triple: (tone: Tone) =>
    [-34, 2, 36]
      .map((rotate, index) =>
        place(
          part(
            'M0 0 C-40 -44 -110 -60 -150 -34 C-146 -14 -130 -8 -116 -8 C-120 8 -96 16 -80 10 C-70 24 -24 20 0 0 Z',
            tone,
            ['#fff', index === 1 ? tone.base : tone.light],
          ) + stroke('M-20 -4 C-60 -22 -96 -28 -126 -24', tone.dark, 2.4, 0.5),
          { x: 190, y: 308, rotate: rotate + 20 },
        ),
      )
      .join(''),
  paper: (tone: Tone) =>
    part('M190 306 L40 196 L60 262 L26 286 L92 302 L84 350 L140 330 Z', tone, ['#fff', tone.light]) +
    stroke('M190 306 L60 262 M190 306 L92 302 M190 306 L84 350', tone.dark, 2.4, 0.7),
};

export type WingName = keyof typeof WING_STYLES;
export const WINGS = Object.keys(WING_STYLES) as WingName[];
export const wing = (style: WingName, tone: Tone) => WING_STYLES[style](tone);

const flower = (x: number, y: number, size: number, tone: Tone) =>
  place(
    ring(5, oval(0, -9, 7.5, 7.5, tone.light) + disc(0, -9, 7, tone.light, tone.dark, 1.5)) +
      disc(0, 0, 5.4, '#FFD257', '#F0A32B', 1),
    {
      x,
      y,
      scale: size,
    },
  );

const HAT_STYLES = {
  straw: (tone: Tone) => {
    const straw = TONES.yellow;
    return (
      part('M62 112 C72 78 328 78 338 112 C340 138 60 138 62 112 Z', straw, [straw.light, straw.base]) +
      part('M126 104 C128 26 272 26 274 104 C240 116 160 116 126 104 Z', straw) +
      part('M126 84 C160 98 240 98 274 84 L275 104 C240 116 160 116 125 104 Z', tone) +
      bow(262, 100, tone, 0.7)
    );
  },
  wizard: (tone: Tone) =>
    part('M70 108 C90 78 310 78 330 108 C330 134 70 134 70 108 Z', tone, [tone.base, tone.dark]) +
    part(
      'M132 100 C150 60 166 -4 236 -10 C262 -10 262 6 246 10 C236 30 262 66 270 100 C236 112 164 112 132 100 Z',
      tone,
    ) +
    part('M136 84 C168 96 234 96 267 84 L270 102 C236 114 164 114 131 102 Z', TONES.yellow) +
    emoji('star', 186, 72, 34),
  crown: (tone: Tone) => {
    const gold = TONES.yellow;
    return (
      part('M150 70 L142 22 L170 42 L200 8 L230 42 L258 22 L250 70 C224 80 176 80 150 70 Z', gold) +
      oval(200, 52, 7, 8, tone.dark) +
      both(oval(170, 56, 4.5, 5, tone.base) + oval(142, 21, 5, 5, gold.light)) +
      oval(200, 8, 6, 6, gold.light)
    );
  },
  beret: (tone: Tone) =>
    part('M92 96 C84 40 170 14 250 30 C318 44 322 88 300 102 C250 76 150 78 92 96 Z', tone) +
    part('M196 26 C194 12 206 10 208 26 Z', tone),
  wreath: (tone: Tone) =>
    stroke('M126 92 C154 58 246 58 274 92', TONES.leaf.base, 7) +
    [-65, -33, 0, 33, 65]
      .map((x, index) =>
        flower(200 + x, 64 + x * x * 0.006, index % 2 ? 0.95 : 1.25, index % 2 ? hueTone(HUES[2]) : tone),
      )
      .join(''),
  pin: (tone: Tone) =>
    flower(262, 92, 1.9, tone) +
    stroke('M272 108 C280 120 280 132 276 142 M262 112 C264 124 262 134 258 142', TONES.yellow.base, 3) +
    disc(276, 146, 4, tone.base, tone.line, 1.4) +
    disc(258, 146, 4, tone.base, tone.line, 1.4),
  ears: (tone: Tone) =>
    both(
      part('M122 76 C104 26 112 -10 124 -14 C148 -10 164 24 166 54 C150 56 134 64 122 76 Z', tone) +
        part('M130 58 C120 30 122 10 128 4 C142 12 150 32 152 48 Z', TONES.pink, undefined, 1.6),
    ),
};

export type HatName = keyof typeof HAT_STYLES;
export const HATS = Object.keys(HAT_STYLES) as HatName[];
export const hat = (style: HatName, tone: Tone) => HAT_STYLES[style](tone);

const GLASSES = {
  glasses: (tone: Tone) =>
    both(
      `<circle cx="163" cy="182" r="24" fill="#fff" opacity=".28"/><circle cx="163" cy="182" r="24" fill="none" stroke="${tone.line}" stroke-width="4"/>` +
        stroke('M139 178 L118 170', tone.line, 4),
    ) + stroke('M187 180 C194 174 206 174 213 180', tone.line, 4),
  monocle: (tone: Tone) =>
    `<circle cx="237" cy="182" r="25" fill="#fff" opacity=".3"/><circle cx="237" cy="182" r="25" fill="none" stroke="${TONES.yellow.dark}" stroke-width="4.500"/>` +
    stroke('M260 192 C272 214 268 236 262 250', TONES.yellow.dark, 2.4) +
    disc(262, 252, 4, tone.base, tone.line, 1.4),
  goggles: (tone: Tone) =>
    stroke('M112 104 C150 92 250 92 288 104', '#7A4A2C', 11) +
    both(
      disc(168, 98, 21, [tone.light, tone.base], '#7A4A2C', 6) +
        stroke('M158 92 C162 86 170 86 174 88', '#fff', 4, 0.8),
    ),
  veil: (tone: Tone) =>
    `<path d="M118 190 C160 204 240 204 282 190 C290 230 262 262 200 268 C138 262 110 230 118 190 Z" fill="${tone.light}" stroke="${tone.base}" stroke-width="2.400" opacity=".72"/>` +
    both(stroke('M134 206 C140 232 160 250 184 258', '#fff', 2, 0.6)) +
    disc(200, 206, 4, tone.base, tone.line, 1.4),
};

export type GlassesName = keyof typeof GLASSES;
export const GLASSES_NAMES = Object.keys(GLASSES) as GlassesName[];
export const glasses = (style: GlassesName, tone: Tone) => GLASSES[style](tone);

/** At the left ear. */
export const earring = (tone: Tone) =>
  disc(110, 200, 4, TONES.yellow.base, TONES.yellow.line, 1.4) +
  stroke('M110 204 V212', TONES.yellow.dark, 2) +
  part('M110 210 C100 224 102 234 110 235 C118 234 120 224 110 210 Z', tone, undefined, 2);

export const necklace = (tone: Tone) =>
  stroke('M180 250 C184 274 216 274 220 250', TONES.yellow.dark, 3) +
  part('M200 266 L209 276 L200 290 L191 276 Z', tone, undefined, 2) +
  stroke('M197 274 L200 271', '#fff', 2, 0.9);

export const belt = (tone: Tone) =>
  part('M155 328 C180 337 220 337 245 328 L246 348 C220 358 180 358 154 348 Z', tone) +
  disc(200, 344, 8.5, TONES.yellow.base, TONES.yellow.line) +
  stroke('M200 353 C196 374 190 388 186 402 M200 353 C206 374 210 386 216 398', tone.dark, 4.5) +
  disc(186, 405, 4.5, tone.base, tone.line, 1.6) +
  disc(216, 401, 4.5, tone.base, tone.line, 1.6);

/** At the left wrist. */
export const bracelet = (tone: Tone) =>
  stroke('M119 358 C127 366 139 367 147 361', tone.line, 9) +
  stroke('M119 358 C127 366 139 367 147 361', tone.base, 5.5) +
  disc(132, 365, 4.2, TONES.yellow.base, TONES.yellow.line, 1.4);

export const glove = (tone: Tone) =>
  part(
    'M127 330 C122 346 120 360 116 372 C110 393 138 400 143 380 C148 364 152 350 155 336 C147 328 136 326 127 330 Z',
    tone,
  ) + stroke('M127 334 C136 331 146 333 154 339', '#fff', 4, 0.85);

/** At the left ankle. */
export const anklet = (tone: Tone) =>
  stroke('M167 494 C176 500 188 500 196 494', tone.line, 7.5) +
  stroke('M167 494 C176 500 188 500 196 494', tone.base, 4.5) +
  disc(181, 502, 4.5, TONES.yellow.base, TONES.yellow.line, 1.4);
