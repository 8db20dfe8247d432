import { TONES, type Tone } from '../colour';
import { stroke } from '../svg';
import { bow } from './bow';
import { both, part } from './draw';

export const HAIR_COLOURS = {
  brown: { light: '#C98F63', base: '#A66B45', dark: '#87502F', line: '#5E3420' },
  honey: { light: '#FFE3A1', base: '#F5C062', dark: '#DE9C3C', line: '#A5691F' },
  pink: { light: '#FFD3E0', base: '#FFA9C2', dark: '#EC7FA2', line: '#B3517A' },
  mint: { light: '#CFF5E3', base: '#93DFC3', dark: '#63C0A0', line: '#38856B' },
  lilac: { light: '#E8DBFF', base: '#C4A9F2', dark: '#A183DB', line: '#6C50A3' },
  night: { light: '#8A84B8', base: '#5E5890', dark: '#443F70', line: '#2C2850' },
  red: { light: '#FFB59A', base: '#EE7E5E', dark: '#CF5B3F', line: '#8E3826' },
  blue: { light: '#C9EAFF', base: '#8CC7F0', dark: '#5DA3D6', line: '#356F9E' },
  silver: { light: '#FFFFFF', base: '#E4E6F2', dark: '#BFC4DC', line: '#7F86A8' },
} satisfies Record<string, Tone>;

const CAP = 'M103 190 C88 98 138 46 200 46 C262 46 312 98 297 190';
const BANGS = [
  `${CAP} C290 182 285 164 281 140 C270 147 257 143 247 128 C239 147 216 153 203 129 C189 153 160 152 151 128 C142 145 130 148 119 140 C115 164 110 182 103 190 Z`,
  `${CAP} C291 176 286 150 270 120 C240 146 186 148 156 112 C150 138 132 156 119 150 C115 168 110 182 103 190 Z`,
  `${CAP} C288 164 280 132 236 104 C220 96 208 90 203 78 C196 94 184 102 164 106 C126 128 113 160 103 190 Z`,
  `${CAP} C292 178 288 158 284 146 C276 150 268 148 262 136 C256 150 240 152 232 138 C226 152 208 154 200 138 C192 154 174 152 168 138 C160 152 144 150 138 136 C132 148 124 150 116 146 C112 160 108 180 103 190 Z`,
  `${CAP} C290 168 288 150 278 134 L262 150 L250 122 L228 148 L212 118 L188 146 L174 116 L152 146 L140 124 L122 150 C114 164 110 178 103 190 Z`,
];

const behind = (path: string, tone: Tone) => part(path, tone, [tone.base, tone.dark]);
const round = (tone: Tone) =>
  behind(
    'M104 150 C100 66 300 66 296 150 C300 190 296 216 282 228 L118 228 C104 216 100 190 104 150 Z',
    tone,
  );
const cropped = (tone: Tone) =>
  behind('M104 150 C98 62 302 62 296 150 C300 184 294 206 282 216 L118 216 C106 206 100 184 104 150 Z', tone);
const lock = (tone: Tone) =>
  both(part('M104 140 C98 186 94 216 104 242 C118 232 124 200 124 150 Z', tone, [tone.base, tone.base]));
const tuft = (tone: Tone) => part('M196 50 C188 34 200 24 214 26 C208 34 212 42 218 50 Z', tone);

interface HairStyle {
  /** What hangs behind the head. */
  back(tone: Tone): string;
  /** What hangs beside the face, under the bangs. */
  beside?(tone: Tone): string;
  /** What lies on top. */
  top?(tone: Tone): string;
}

const STYLES = {
  bob: {
    back: (tone) =>
      behind(
        'M96 150 C90 56 310 56 304 150 C312 196 312 226 292 246 C262 264 138 264 108 246 C88 226 88 196 96 150 Z',
        tone,
      ),
    beside: lock,
  },
  long: {
    back: (tone) =>
      behind(
        'M96 150 C90 56 310 56 304 150 C314 220 334 290 312 350 C304 378 282 366 270 380 C254 392 240 374 226 384 C208 394 192 394 174 384 C160 374 146 392 130 380 C118 366 96 378 88 350 C66 290 86 220 96 150 Z',
        tone,
      ) + both(stroke('M108 240 C102 290 108 320 118 350', tone.line, 2, 0.35)),
    beside: lock,
  },
  wavy: {
    back: (tone) =>
      behind(
        'M96 150 C90 56 310 56 304 150 C326 176 302 206 324 232 C342 258 310 280 328 308 C340 338 304 356 290 340 C276 372 240 364 228 346 C212 366 188 366 172 346 C160 364 124 372 110 340 C96 356 60 338 72 308 C90 280 58 258 76 232 C98 206 74 176 96 150 Z',
        tone,
      ) + both(stroke('M104 200 C92 232 110 250 100 284 C96 306 108 316 112 330', tone.line, 2, 0.35)),
    beside: lock,
  },
  twin: {
    back: (tone) =>
      both(
        part(
          'M104 128 C58 112 34 164 42 222 C46 268 30 292 46 326 C58 346 66 326 78 316 C100 296 104 262 100 222 C98 190 108 168 112 150 Z',
          tone,
          [tone.light, tone.base, tone.dark],
        ) + stroke('M70 160 C56 200 68 240 58 290', tone.line, 2, 0.3),
      ) + round(tone),
    top: () => both(bow(108, 136, TONES.pink, 0.62)),
  },
  braids: {
    back: (tone) => round(tone),
    beside: (tone) => {
      const braid = [0, 1, 2, 3].map((i) =>
        part(
          `M${112 - i * 2} ${212 + i * 30} c-18 4 -20 28 -4 34 c18 2 26 -16 20 -30 c-4 -8 -10 -8 -16 -4 Z`,
          tone,
          [tone.light, tone.base],
        ),
      );
      return both(
        `${braid.join('')}${part('M98 330 c-6 18 0 26 6 30 c8 -6 12 -18 6 -30 Z', tone)}${bow(104, 330, TONES.pink, 0.42)}`,
      );
    },
  },
  ponytail: {
    back: (tone) =>
      part(
        'M236 56 C296 20 356 70 344 150 C338 206 356 244 330 292 C320 308 310 292 306 276 C300 226 304 180 286 142 C276 112 256 92 236 86 Z',
        tone,
        [tone.light, tone.base, tone.dark],
      ) +
      stroke('M300 76 C326 120 314 190 326 250', tone.line, 2, 0.35) +
      cropped(tone),
    top: () => bow(252, 62, TONES.yellow, 0.62),
  },
  buns: {
    back: (tone) =>
      both(
        part('M132 84 C104 84 92 58 104 38 C118 18 152 22 160 46 C164 64 152 84 132 84 Z', tone) +
          stroke('M112 56 C118 40 138 36 148 50', tone.line, 2, 0.4),
      ) +
      behind(
        'M102 150 C96 62 304 62 298 150 C302 190 298 214 284 226 L116 226 C102 214 98 190 102 150 Z',
        tone,
      ),
  },
  updo: {
    back: (tone) =>
      part('M200 58 C154 60 146 16 176 6 C196 -6 232 -2 238 20 C246 44 228 58 200 58 Z', tone) +
      stroke('M178 30 C186 14 214 10 224 28 M190 44 C200 34 212 36 216 46', tone.line, 2, 0.4) +
      cropped(tone),
    beside: (tone) => both(stroke('M112 196 C104 214 110 232 104 246', tone.dark, 5)),
  },
  short: { back: cropped, top: tuft },
  curly: {
    back: (tone) =>
      behind(
        'M100 160 C76 150 80 116 100 110 C96 78 128 58 148 66 C166 36 234 36 252 66 C272 58 304 78 300 110 C320 116 324 150 300 160 C316 180 304 212 282 212 L118 212 C96 212 84 180 100 160 Z',
        tone,
      ),
  },
  spiky: {
    back: (tone) =>
      behind(
        'M104 160 L82 168 L96 132 L74 124 L102 100 L92 70 L126 76 L138 40 L168 60 L200 30 L226 58 L262 38 L272 76 L308 70 L298 100 L326 124 L304 132 L318 168 L296 160 C300 190 294 208 282 216 L118 216 C106 208 100 190 104 160 Z',
        tone,
      ),
  },
} satisfies Record<string, HairStyle>;

export type HairStyleName = keyof typeof STYLES;
export const HAIR_STYLES = Object.keys(STYLES) as HairStyleName[];

export interface Hair {
  style: HairStyleName;
  tone: Tone;
  /** Which of the bangs, from 0. */
  bangs: number;
}

export function hairBack({ style, tone }: Hair): string {
  return STYLES[style].back(tone);
}

export function hairFront({ style, tone, bangs }: Hair): string {
  const { beside, top }: HairStyle = STYLES[style];
  return (
    (beside?.(tone) ?? '') +
    part(BANGS[bangs % BANGS.length], tone) +
    stroke('M136 104 C158 78 242 78 264 104', '#fff', 9, 0.38) +
    stroke('M200 50 C197 62 199 70 203 80', tone.line, 2, 0.35) +
    (top?.(tone) ?? '')
  );
}
