/*
 * Draws garments for the legs as SVG text, in a table of cuts that pair a pattern for names with a
 * function from a look to parts. Most cuts draw a leg for the slot `trouser` or `flare` and hand
 * it to a shared function, which adds seat and waistband in the slot `skirt`. Cuts with more to
 * show at the waist take that `skirt` text back and append to it. Later text paints over earlier
 * text, so the order of each sum is the order of the layers.
 */
import type { Tone } from '../colour';
import { shape, stroke } from '../svg';
import { both, part } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, FINE, fabric, fold, fromQuality, type Look, print } from './look';
import { sash, waist } from './skirts';
import type { Parts } from './slots';
import { along, cord, gem, pearls } from './trims';

const { white } = DYES;

/** Half of the seat. It has no outline at the bottom, where the leg begins. */
const SEAT = 'M159 338 L153 384 L200 394 L201 338 Z';

/** Cloth of a trouser leg. It begins in the colour of the seat, so that no edge shows between them. */
const woven = (path: string, look: Look) =>
  shape(path, [look.main.base, look.main.base, look.weave === 'ombre' ? look.accent.base : look.main.dark]) +
  print(path, look, look.main.line);

/**
 * Adds the seat and the waistband to trouser legs. They have the outfit's fabric, or another tone without its print.
 */
function trousers(look: Look, legs: Parts, tone = look.main): Parts {
  // Compares objects, not colours: leaving out `tone` gives true, while the breeches pass
  // `look.accent` and get a plain seat.
  const isWoven = tone === look.main;
  // The flat base colour equals the first colour of `woven` and `tube`, which hides the join with
  // the leg. Only the outer side gets a line. The path reaches x 201, one past the centre at 200,
  // so that the mirrored halves overlap instead of leaving a gap.
  const half =
    shape(SEAT, tone.base) +
    (isWoven ? print(SEAT, look) : '') +
    stroke('M159 340 L153 384', tone.line, 2.6) +
    fold('M176 350 Q172 366 157 368', tone);
  const buckle = look.quality >= FINE ? charm(look, 200, 343, 0.85, look.trim) : '';
  // The band takes the colour that the seat does not have, so it stands out on the breeches too.
  const band = waist(isWoven ? look.accent : look.main);
  // The band covers the top of the seat, and the buckle lies on the band. `legs` is spread last,
  // so a `skirt` in it would replace the seat; callers pass only `trouser` or `flare`.
  return { skirt: both(half) + fold('M200 350 V392', tone) + band + buckle, ...legs };
}

/**
 * A leg without print. The base colour comes twice so that the leg still matches the seat below
 * the join, before it darkens.
 */
const tube = (path: string, tone: Tone) => part(path, tone, [tone.base, tone.base, tone.dark]);

/** From the calf down, the leg is no wider than the shaft of a boot, so that it fits into it. */
const STRAIGHT = 'M154 372 Q154 424 160 450 Q165 474 165 509 Q181 515 196 509 L200 376 Z';
/**
 * Runs down the middle of `STRAIGHT` and stops at y 508, because the hem there lies at about y
 * 512.
 */
const CREASE = 'M180 398 Q181 450 181 508';

/**
 * `CUTS` spreads this table after `SKIRTS`, so a key that both have would replace the skirt. Each
 * pattern should match the end of a name, since `cutOf` prefers the match that ends last. A name
 * without a match gets a random cut from the merged table.
 */
export const TROUSERS = {
  straight: [
    /长裤/,
    (look) =>
      trousers(look, {
        trouser:
          woven(STRAIGHT, look) +
          fold(CREASE, look.main) +
          fromQuality(FINE, look, stroke('M159 390 Q160 440 168 500', look.trim.base, 2.6)) +
          cord('M168 507 Q181 512 194 507', look.accent, 3),
      }),
  ],
  tailored: [
    /西裤/,
    (look) => {
      const { skirt, ...legs } = trousers(look, {
        trouser:
          woven(STRAIGHT, look) +
          stroke(CREASE, look.main.light, 2.4) +
          cord('M169 502 Q181 507 193 502', look.accent, 8),
      });
      // Seven pearls hang in an arc: the ends are at y 350 and the fourth, with t = 0.5, is at x
      // 178 and y 350 + 4 * 18 * 0.25 = 368. The chain is added after the seat was mirrored, so it
      // hangs on one side only.
      const chain = pearls(along([166, 350], [190, 350], 7, 18), 2.2, look.trim);
      return { ...legs, skirt: skirt + chain };
    },
  ],
  formal: [
    /礼裤|白裤/,
    (look) => {
      // Both stripes copy the outer edge of `STRAIGHT`, moved inwards by 4 and by about 8: its x
      // of 154, 160 and 165 becomes 158, 164 and 169. A change to that path must be repeated here.
      const { skirt, ...legs } = trousers(look, {
        trouser:
          woven(STRAIGHT, look) +
          stroke(CREASE, look.main.dark, 2) +
          stroke('M158 374 Q159 426 164 450 Q169 474 169 506', look.accent.base, 6) +
          stroke('M162 374 Q163 426 168 450 Q172.5 474 172.5 506', look.trim.base, 1.8),
      });
      // At the centre it spans about y 331 to 358 and so covers the buckle at y 343. Its own charm
      // replaces that one, at every quality.
      const cummerbund =
        part('M160 326 Q200 336 240 326 L243 352 Q200 363 157 352 Z', look.accent, undefined, 2.2) +
        fold('M160 335 Q200 345 240 335 M159 343 Q200 354 241 343', look.accent) +
        charm(look, 200, 346, 0.95, look.trim);
      return { ...legs, skirt: skirt + cummerbund };
    },
  ],
  flared: [
    /喇叭裤/,
    (look) =>
      trousers(look, {
        flare:
          woven('M154 372 Q154 420 155 448 Q152 482 138 512 Q168 525 200 515 L200 376 Z', look) +
          part('M171 452 Q164 486 151 516 Q168 521 187 519 Q176 486 171 452 Z', look.accent, undefined, 1.8) +
          charm(look, 171, 448, 0.7, look.trim),
      }),
  ],
  braced: [
    /背带裤/,
    (look) => {
      const { skirt, ...legs } = trousers(look, {
        trouser:
          woven('M154 372 Q154 424 160 450 Q164 466 165 488 H196 L200 376 Z', look) +
          cord('M169 486 Q181 491 193 486', look.accent, 8),
      });
      // The braces reach up to y 262 but stay in the slot `skirt`, because pieces of different
      // kinds must not share a slot. The pearl hides the lower end of the strap.
      const braces = both(
        cord('M174 338 Q170 300 172 262', look.accent, 5) + pearls([[174, 335]], 3.4, look.trim),
      );
      return { ...legs, skirt: skirt + braces };
    },
  ],
  quilted: [
    /棉裤/,
    (look) =>
      trousers(look, {
        trouser:
          woven(
            'M154 372 Q145 388 154 404 Q146 420 156 434 Q150 450 162 462 Q162 476 165 486 L166 504 H196 Q203 440 200 376 Z',
            look,
          ) +
          fold('M154 404 Q178 413 199 404 M156 434 Q178 443 199 434 M162 462 Q180 470 198 462', look.main) +
          cord('M169 489 Q181 494 193 489', look.accent, 8),
      }),
  ],
  shorts: [
    /短裤/,
    (look) =>
      trousers(look, {
        trouser:
          woven('M154 372 L149 422 Q174 432 199 424 L200 376 Z', look) +
          cord('M151 420 Q174 429 197 422', look.accent, 6) +
          charm(look, 167, 402, 0.65, white),
      }),
  ],
  cargo: [
    /工装裤|卷边裤/,
    (look) =>
      trousers(look, {
        trouser:
          woven('M154 372 Q150 410 156 457 H199 L200 376 Z', look) +
          part('M148 400 H172 V428 Q160 434 148 428 Z', look.accent, undefined, 2) +
          charm(look, 160, 415, 0.6, look.main) +
          cord('M159 455 Q179 461 196 455', look.accent, 9),
      }),
  ],
  breeches: [
    /马裤|束脚裤/,
    (look) =>
      trousers(
        look,
        {
          trouser:
            tube('M154 372 C138 404 154 436 162 452 L165 494 H197 L200 376 Z', look.accent) +
            fold('M164 446 q14 7 30 2', look.accent) +
            pearls(along([158, 398], [165, 434], 3), 2.8, look.trim),
        },
        look.accent,
      ),
  ],
  baggy: [
    /灯笼裤/,
    (look) =>
      trousers(look, {
        trouser:
          woven('M155 366 C130 400 124 454 164 478 L166 493 H196 Q206 452 200 376 Z', look) +
          fold('M158 406 Q150 444 170 475 M184 410 V475', look.main) +
          cord('M169 487 Q181 492 193 487', look.accent, 7),
      }),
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
      trousers(look, {
        flare:
          woven('M154 372 Q144 440 130 506 Q166 520 199 510 L200 376 Z', look) +
          fold('M168 400 L156 508 M186 400 L182 510', look.main) +
          cord('M133 503 Q166 516 197 507', look.accent, 4),
      }),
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
