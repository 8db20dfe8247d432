import { TONES, type Tone } from '../colour';
import { disc, oval, place, stroke } from '../svg';
import { bow } from './bow';
import { both, part } from './draw';

const TRUNK =
  'M160 261 C174 253 226 253 240 261 L236 322 C237 336 240 344 242 352 L158 352 C160 344 163 336 164 322 Z';
const FRONT =
  'M160 261 C168 256 176 255 182 255 C186 290 192 320 194 352 L158 352 C160 344 163 336 164 322 Z';

const collar = (tone: Tone) =>
  both(part('M200 262 C188 254 176 256 170 260 C172 276 184 286 200 278 Z', tone, '#fff'));
const buttons = (tone: Tone, ...heights: number[]) =>
  heights.map((y) => disc(200, y, 3.2, tone.base)).join('');

interface Top {
  /** Over the trunk. */
  trunk(tone: Tone, accent: Tone): string;
  /** Over the left arm; the other arm has its mirror image. */
  sleeve(tone: Tone, accent: Tone): string;
}

const SLEEVES = {
  puffed: (tone: Tone) =>
    part('M166 260 C144 254 126 272 126 294 C130 308 152 312 162 302 C170 290 172 272 166 260 Z', tone) +
    stroke('M130 296 C140 304 152 304 160 298', '#fff', 4, 0.85),
  short: (tone: Tone) => part('M166 260 C148 258 138 274 132 300 C140 308 152 310 160 306 Z', tone),
  long: (tone: Tone, cuff: Tone) =>
    part(
      'M166 260 C146 256 134 276 128 306 C126 326 122 342 117 356 C125 364 139 364 147 358 C156 332 160 312 164 292 Z',
      tone,
    ) + part('M118 350 C126 358 140 358 149 352 L146 364 C138 370 122 369 114 362 Z', cuff),
  wide: (tone: Tone) =>
    part(
      'M166 260 C144 258 132 282 122 316 C112 342 100 356 96 368 C112 386 142 386 152 374 C158 340 164 312 168 290 Z',
      tone,
    ) + stroke('M100 366 C114 378 138 380 150 370', '#fff', 4, 0.75),
  none: () => '',
};

const STYLES = {
  blouse: {
    trunk: (tone, accent) =>
      part(TRUNK, tone) +
      stroke('M200 276 L200 350', tone.line, 2, 0.4) +
      buttons(accent, 300, 322) +
      collar(tone) +
      bow(200, 280, accent, 0.55),
    sleeve: SLEEVES.puffed,
  },
  tee: {
    trunk: (tone, accent) =>
      part(TRUNK, tone) +
      stroke('M178 258 C184 274 216 274 222 258', accent.base, 6) +
      place(part('M0 12 C-22 -4 -12 -20 0 -9 C12 -20 22 -4 0 12 Z', accent, accent.base, 2), {
        x: 200,
        y: 308,
        scale: 0.9,
      }),
    sleeve: SLEEVES.short,
  },
  vest: {
    trunk: (tone, accent) =>
      part(TRUNK, tone, ['#fff', '#FBF3E8']) +
      both(part(FRONT, tone) + oval(184, 318, 3, 3, accent.base)) +
      bow(200, 270, accent, 0.5),
    sleeve: () => SLEEVES.long(TONES.white, TONES.white),
  },
  crossed: {
    trunk: (tone, accent) =>
      part(TRUNK, tone) +
      part('M176 256 C184 292 194 306 200 312 C206 306 216 292 224 256 C210 253 190 253 176 256 Z', accent, [
        '#fff',
        accent.light,
      ]) +
      stroke('M176 256 C184 292 200 316 222 332 M224 256 C216 284 208 300 200 312', accent.dark, 4) +
      part('M160 334 L240 334 L242 352 L158 352 Z', accent),
    sleeve: SLEEVES.wide,
  },
  sailor: {
    trunk: (tone, accent) =>
      part(TRUNK, TONES.white, ['#fff', '#F7F1EA']) +
      both(
        part('M200 300 C184 284 172 270 168 256 C160 258 154 264 152 272 C164 292 184 304 200 308 Z', tone) +
          stroke('M160 272 C170 288 186 298 200 301', '#fff', 2.4, 0.9),
      ) +
      bow(200, 306, accent, 0.6) +
      stroke('M162 342 H238', tone.base, 5),
    sleeve: (tone) => SLEEVES.short(TONES.white) + stroke('M134 298 C142 305 152 307 160 303', tone.base, 5),
  },
  bare: {
    trunk: (tone, accent) =>
      part(
        'M160 286 C176 276 224 276 240 286 L236 322 C237 336 240 344 242 352 L158 352 C160 344 163 336 164 322 Z',
        tone,
      ) +
      part(
        'M152 284 C170 268 230 268 248 284 C246 300 232 304 224 298 C214 306 206 300 200 304 C194 300 186 306 176 298 C168 304 154 300 152 284 Z',
        accent,
        ['#fff', accent.light],
      ) +
      disc(200, 292, 5, accent.base, accent.line, 1.6),
    sleeve: SLEEVES.none,
  },
  jacket: {
    trunk: (tone, accent) =>
      part(TRUNK, TONES.white, ['#fff', '#F2EADF']) +
      stroke('M200 262 V352', accent.base, 6) +
      both(
        part(
          'M158 260 C168 254 180 254 186 256 C184 290 188 326 190 358 L154 358 C158 340 162 330 162 320 Z',
          tone,
        ) +
          part('M186 256 C178 268 176 282 180 296 C188 286 192 272 190 258 Z', tone, tone.light) +
          stroke('M164 330 H180', tone.line, 2.4, 0.6),
      ),
    sleeve: SLEEVES.long,
  },
  tailcoat: {
    trunk: (tone, accent) =>
      part(TRUNK, TONES.white, ['#fff', '#F2EADF']) +
      both(
        part(
          'M158 260 C168 254 180 254 186 256 C182 288 192 312 196 330 L178 352 L156 366 C158 344 163 336 162 320 Z',
          tone,
        ) + stroke('M186 258 C182 288 190 310 196 328', accent.base, 4),
      ) +
      buttons(accent, 300, 318) +
      bow(200, 268, accent, 0.5),
    sleeve: SLEEVES.long,
  },
  cape: {
    trunk: (tone, accent) =>
      part(TRUNK, accent) +
      stroke('M200 276 L200 350', accent.line, 2, 0.4) +
      part('M172 258 C182 274 218 274 228 258 C218 250 182 250 172 258 Z', tone) +
      disc(200, 270, 7, TONES.yellow.base, TONES.yellow.line),
    sleeve: (tone) =>
      part(
        'M186 262 C172 252 156 258 146 272 C130 298 114 332 104 362 C120 374 136 362 150 368 C160 372 170 360 178 362 C186 330 190 296 186 262 Z',
        tone,
      ) +
      stroke('M166 276 C152 304 140 334 134 358', tone.line, 2, 0.3) +
      stroke('M108 354 C122 364 138 354 151 359 C161 363 170 352 178 354', '#fff', 4, 0.85),
  },
  apron: {
    trunk: (tone, accent) =>
      part(TRUNK, TONES.white, ['#fff', '#FBF3E8']) +
      part('M176 284 H224 L228 352 H172 Z', tone) +
      both(stroke('M178 286 C176 276 174 266 172 258', tone.base, 7)) +
      part('M186 312 H214 V326 C214 334 186 334 186 326 Z', accent) +
      collar(tone),
    sleeve: () => SLEEVES.short(TONES.white),
  },
} satisfies Record<string, Top>;

export type TopName = keyof typeof STYLES;
export const TOPS = Object.keys(STYLES) as TopName[];

export const top = (style: TopName): Top => STYLES[style];
