import type { Tone } from '../colour';
import { shape, stroke } from '../svg';
import { both, part } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, deeper, FINE, fabric, fold, from, type Look } from './look';
import { sash, waist } from './skirts';
import type { Parts } from './slots';
import { along, cord, gem, pearls } from './trims';

const { white } = DYES;

/** The seat has no outline below, where the legs come out of it. */
function trousers(look: Look, leg: (tone: Tone) => string, tone = deeper(look)): Parts {
  const seat =
    shape('M159 338 L153 384 L200 394 L247 384 L241 338 Z', tone.base) +
    both(stroke('M159 340 L153 384', tone.line, 2.6) + fold('M176 350 Q172 366 157 368', tone)) +
    fold('M200 350 V392', tone);
  const buckle = look.quality >= FINE ? charm(look, 200, 343, 0.85, look.trim) : '';
  return { skirt: seat + waist(tone === look.accent ? look.main : look.accent) + buckle, trouser: leg(tone) };
}

const tube = (path: string, tone: Tone) => part(path, tone, [tone.base, tone.base, tone.dark]);
const STRAIGHT = 'M154 372 Q154 440 161 510 Q180 517 198 510 L200 376 Z';

export const TROUSERS = {
  straight: [
    /长裤|西裤|礼裤|白裤/,
    (look) =>
      trousers(
        look,
        (tone) =>
          tube(STRAIGHT, tone) +
          fold('M178 400 L180 506', tone) +
          from(FINE, look, stroke('M159 390 Q160 450 165 504', look.trim.base, 2.6)) +
          cord('M162 508 Q180 514 197 508', look.main, 3),
      ),
  ],
  shorts: [
    /短裤/,
    (look) =>
      trousers(
        look,
        (tone) =>
          tube('M154 372 L149 422 Q174 432 199 424 L200 376 Z', tone) +
          cord('M151 420 Q174 429 197 422', tone === look.main ? look.accent : look.main, 6) +
          charm(look, 167, 402, 0.65, white),
      ),
  ],
  cargo: [
    /工装裤|卷边裤/,
    (look) =>
      trousers(
        look,
        (tone) =>
          tube('M154 372 Q148 430 157 482 H199 L200 376 Z', tone) +
          part('M148 408 H172 V436 Q160 442 148 436 Z', look.accent, undefined, 2) +
          charm(look, 160, 423, 0.6, look.main) +
          cord('M158 482 Q178 488 196 482', look.accent, 9),
        look.main,
      ),
  ],
  breeches: [
    /马裤|束脚裤/,
    (look) =>
      trousers(
        look,
        (tone) =>
          tube('M154 372 C138 404 154 436 162 452 L164 494 H197 L200 376 Z', tone) +
          fold('M164 446 q14 7 30 2', tone) +
          pearls(along([158, 398], [165, 434], 3), 2.8, look.trim),
        look.accent,
      ),
  ],
  baggy: [
    /灯笼裤/,
    (look) =>
      trousers(
        look,
        () =>
          fabric('M155 366 C132 404 130 456 162 482 H196 Q206 450 200 376 Z', look) +
          fold('M158 410 Q152 450 168 476 M184 410 V474', look.main) +
          cord('M164 484 Q180 490 195 484', look.accent, 7),
        look.main,
      ),
  ],
  puffed: [
    /南瓜裤/,
    (look) => ({
      trouser:
        part('M164 410 L167 512 H195 L199 410 Z', white, '#fff', 2) +
        stroke('M168 450 h27 M169 470 h25 M169 490 h24', look.accent.base, 7) +
        cord('M160 424 Q178 432 196 424', look.accent, 7),
      skirt:
        both(
          fabric('M200 338 H160 C128 366 132 408 158 422 Q180 430 197 422 Q204 400 200 338 Z', look) +
            fold('M170 354 Q152 390 170 422', look.main),
        ) + sash(look),
    }),
  ],
  wide: [
    /阔腿裤|宽裤/,
    (look) =>
      trousers(
        look,
        () =>
          fabric('M154 372 Q144 440 130 506 Q166 520 199 510 L200 376 Z', look) +
          fold('M168 400 L156 508 M186 400 L182 510', look.main) +
          cord('M133 503 Q166 516 197 507', look.accent, 4),
        look.main,
      ),
  ],
  plated: [
    /战裙/,
    (look) => ({
      trouser: tube(STRAIGHT, look.accent),
      skirt:
        part('M182 342 H218 L222 440 L200 458 L178 440 Z', look.accent) +
        charm(look, 200, 426, 1.1, look.trim) +
        both(
          [50, 25, 0]
            .map(
              (low) =>
                fabric(
                  `M${186 - low * 0.1} ${340 + low} L${160 - low * 0.3} ${336 + low} L${146 - low * 0.3} ${368 + low} Q164 ${382 + low} ${182 - low * 0.1} ${378 + low} Z`,
                  look,
                ) +
                stroke(
                  `M${151 - low * 0.3} ${366 + low} Q164 ${376 + low} ${179 - low * 0.1} ${374 + low}`,
                  look.trim.base,
                  2.6,
                ),
            )
            .join(''),
        ) +
        waist(look.trim) +
        gem(200, 343, 6, look.accent),
    }),
  ],
} satisfies Record<string, Cut>;
