import { TONES } from '../colour';
import { part, SKIN } from './draw';

/** Arms and legs are drawn for the left side of the picture; the other side is their mirror image. */
export const arm = () =>
  part(
    'M163 262 C144 264 137 288 131 318 C127 340 122 352 118 364 C110 380 114 397 126 397 C133 397 138 391 139 383 C144 387 150 382 148 374 C147 368 146 363 147 357 C152 342 157 332 159 318 Z',
    SKIN,
    [SKIN.dark, SKIN.base, SKIN.base],
  );

export const leg = () =>
  part('M166 360 C162 420 166 470 168 520 C166 536 192 538 194 520 C197 470 199 420 199 360 Z', SKIN, [
    SKIN.dark,
    SKIN.base,
    SKIN.base,
  ]);

/** Neck and trunk in a plain white undershirt. */
export const trunk = () =>
  part('M186 226 L186 262 C190 270 210 270 214 262 L214 226 Z', SKIN, [SKIN.dark, SKIN.dark]) +
  part(
    'M160 264 C176 255 224 255 240 264 L235 326 C237 346 244 360 246 382 C232 392 216 394 200 384 C184 394 168 392 154 382 C156 360 163 346 165 326 Z',
    TONES.white,
    ['#fff', '#F7F1EA'],
  );
