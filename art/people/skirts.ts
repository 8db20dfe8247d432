/*
 * Builds skirts as SVG text from the colours, cloth and quality of a look. A table pairs words
 * with draw functions, and these join outlines, folds, trimmings and a waistband, with later
 * pieces painted over earlier ones. Most helpers take the same hem, a height and a half width
 * around the centre line at 200, so that cloth, lace, folds and border line up. The result is
 * keyed by slot: `train` lies behind the legs and `skirt` in front of them. No state is kept
 * between calls, so the order of joining is the one order that matters.
 */
import type { Tone } from '../colour';
import { place, stroke } from '../svg';
import { bow } from './bow';
import { both, part } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, darker, FINE, fabric, fold, fromQuality, GRAND, type Look, SUPREME } from './look';
import type { Parts } from './slots';
import { along, at, cord, gauze, gem, pearls, scallops, sparkle, tassel } from './trims';

const { white } = DYES;

/** Lower edge of a skirt: its height, and its width to each side. */
type Hem = readonly [y: number, half: number];

/**
 * The points run from right to left, because `bell` reaches the hem on its right side and has to
 * continue from there. The bend grows with the width: a half width of 80 gives 12.
 */
const edge = ([y, half]: Hem, count: number) => along([200 + half, y], [200 - half, y], count, half * 0.15);

/** The outline of a skirt. With `fullness` 0 it falls straight from the waist, with 1 it is as wide as a bell. */
function bell(hem: Hem, fullness: number, waves: number, depth = 10): string {
  const [y, half] = hem;
  // `out` and `high` place the control point of each side. With hem 404, half width 72 and
  // fullness 0 it is 56 out at height 371, almost on the straight line from the waist to the hem.
  // With hem 484, half width 132 and fullness 1 it moves to about 125 out at height 361, which
  // pushes the side outwards just below the waist.
  const out = 40 + (half - 40) * (0.5 + fullness * 0.42);
  const high = 338 + (y - 338) * (0.5 - fullness * 0.34);
  // One closed line: along the waist, down the right side, back along the scallops and up the left
  // side. The scallops must begin where the first curve ends and finish where the second one
  // starts. One point more than `waves` is needed, since each wave spans two points.
  return `M161 336 H239 Q${200 + out} ${high} ${200 + half} ${y}${scallops(edge(hem, waves + 1), depth)} Q${200 - out} ${high} 161 336 Z`;
}

/**
 * Dropping both end points leaves one fold fewer than `count`, each ending where two scallops
 * meet. This works only if `count` equals the number of waves given to `bell` for the same hem. A
 * fold ending at x 240 starts at 216.8, so the folds gather towards the waist.
 */
const folds = (hem: Hem, count: number, tone: Tone) =>
  fold(
    at(
      edge(hem, count + 1).slice(1, -1),
      (x, y) => `M${200 + (x - 200) * 0.42} 358 Q${200 + (x - 200) * 0.82} ${(340 + y) / 2} ${x} ${y} `,
    ),
    tone,
  );

/**
 * The lace hem is 9 lower and 4 wider on each side than the hem it is given, so it shows as a rim
 * once the cloth is painted over it. A half width of 80 gets 13 waves.
 */
const lace = ([y, half]: Hem) =>
  part(bell([y + 9, half + 4], 0.3, Math.round(half / 6), 11), white, '#fff', 1.8);
/**
 * The band spans the height 336, where the skirts begin, so it has to be painted after the cloth
 * to hide that edge.
 */
export const waist = (tone: Tone) =>
  part('M160 330 Q200 340 240 330 L242 344 Q200 355 158 344 Z', tone, undefined, 2.2);
/**
 * The waistband with an ornament at its centre: a charm from quality `FINE` upwards, a bow below
 * that.
 */
export const sash = (look: Look) =>
  waist(look.accent) +
  (look.quality >= FINE ? charm(look, 200, 343, 1.05, look.trim) : bow(200, 343, look.accent, 0.42));

/** A band above the hem, with the motif along it, unless the cloth has the motif as its print. */
function border(look: Look, [y, half]: Hem): string {
  // The line lies 8 above the hem and ends 7 short of each side, which keeps it on the cloth.
  const spots = edge([y - 8, half - 7], 9);
  const line = `M${spots[0].join(' ')}${scallops(spots, 1)}`;
  // Hems wider than 90 to each side get more and larger charms: the `long` skirt with 96 has five
  // at full size, the `ruffled` one with 80 has four at 0.8.
  const charms = at(edge([y - 27, half * 0.72], half > 90 ? 5 : 4), (x, high) =>
    charm(look, x, high, half > 90 ? 1 : 0.8),
  );
  return (
    stroke(line, look.trim.base, 4) +
    (look.weave === 'motif' || look.weave === 'dots' ? '' : fromQuality(2, look, charms))
  );
}

/** Extras of grand skirts: drapes over the hips, strings of pearls, and a large bow behind. */
function finery(look: Look, [y, half]: Hem): Parts & { skirt: string } {
  // Below `GRAND` the drawing is empty and `train` is absent. Callers can still join `skirt` as
  // text, and `assemble` skips a slot without content.
  if (look.quality < GRAND) return { skirt: '' };
  // The drape ends halfway down the skirt and at nine tenths of its half width. For the ball gown,
  // with hem 484 and 132, that is height 411 and x 81.2.
  const low = 338 + (y - 338) * 0.5;
  const side = 200 - half * 0.9;
  const drape =
    part(
      `M198 342 L160 338 Q${side + 4} ${low - 54} ${side} ${low} Q${side + 50} ${low + 8} 198 342 Z`,
      look.accent,
    ) + fold(`M180 352 Q${side + 40} ${low - 26} ${side + 12} ${low - 10}`, look.accent);
  const string =
    pearls(along([side + 4, low + 4], [200, low - 4], 11, 18), 2.8) +
    charm(look, side + 2, low, 1, look.trim);
  const lights = fromQuality(SUPREME, look, sparkle(side + 14, low + 36, 8) + sparkle(176, low + 44, 5));
  // Drape, pearls and sparkles are drawn for the left side and mirrored here. The gem sits on the
  // centre line and stays outside `both`, which would draw it twice.
  return {
    skirt: both(drape + string + lights) + gem(200, low - 2, 5, look.accent),
    train: bow(200, 346, look.accent, 2.3),
  };
}

function flared(look: Look, hem: Hem, fullness: number, waves: number): Parts {
  const { skirt, train } = finery(look, hem);
  // Lace goes under the cloth, folds and border on top of it, then the drapes. The sash comes last
  // and covers the upper ends of them all.
  return {
    train,
    skirt:
      lace(hem) +
      fabric(bell(hem, fullness, waves), look) +
      folds(hem, waves, look.main) +
      border(look, hem) +
      skirt +
      sash(look),
  };
}

/**
 * The petal hangs down from its own origin, so a positive angle swings its tip to the left, and
 * the shift of `x` moves its root the same way: 34 degrees puts the root at 176.2. Side petals are
 * mirrored by the caller, while the one at 0 degrees is drawn once.
 */
const petal = (rotate: number, scale: number, tone: Tone) =>
  place(
    part('M0 0 C-34 30 -30 84 0 110 C30 84 34 30 0 0 Z', tone, [tone.base, tone.base, tone.light]) +
      fold('M0 24 V84', tone),
    { x: 200 - rotate * 0.7, y: 334, rotate, scale },
  );

/**
 * Drawings in layers start with the lowest: `tiered` goes from hem 478 or 444 up to 380, so each
 * tier covers the top of the one below. The slots used here are not pairs, so symmetrical details
 * have to call `both` themselves.
 */
export const SKIRTS = {
  ruffled: [/花边裙/, (look) => flared(look, [416, 80], 0.5, 6)],
  long: [/长裙/, (look) => flared(look, [496, 96], 0.25, 6)],
  ballGown: [
    /蓬蓬裙|拖尾裙|曳地裙/,
    (look) => {
      const { skirt, train } = flared(look, [484, 132], 1, 8);
      // Two larger layers go behind the finished skirt. `lace` lowers its hem to 509, the accent
      // bell ends at 502, and inside `flared` come its own lace at 493 and the cloth at 484, so
      // four rims show one above the other.
      return { train, skirt: lace([500, 140]) + part(bell([502, 142], 0.9, 12), look.accent) + skirt };
    },
  ],
  pleated: [
    /百褶裙|格裙|短裙/,
    (look) => ({
      skirt:
        fromQuality(2, look, lace([400, 68])) +
        fabric(bell([404, 72], 0, 8, 2), look) +
        folds([404, 72], 8, look.main) +
        stroke('M136 396 Q200 418 264 396', look.accent.light, 3.5) +
        waist(look.accent) +
        charm(look, 228, 346, 0.75, look.trim),
    }),
  ],
  tiered: [
    /蛋糕裙|叠纱裙|叠叠裙/,
    (look) => ({
      train: fromQuality(GRAND, look, bow(200, 346, look.accent, 2.3)),
      skirt:
        fromQuality(GRAND, look, part(bell([478, 114], 0.6, 10, 14), look.accent)) +
        lace([444, 98]) +
        fabric(bell([444, 98], 0.6, 9, 14), look) +
        part(bell([412, 84], 0.7, 8, 14), look.accent, [look.accent.base, look.accent.light]) +
        fabric(bell([380, 68], 0.8, 6, 14), look) +
        fromQuality(
          FINE,
          look,
          at(edge([404, 58], 4), (x, y) => charm(look, x, y, 0.7, look.main)),
        ) +
        sash(look),
    }),
  ],
  petals: [
    /花瓣裙/,
    (look) => ({
      skirt:
        lace([412, 62]) +
        both(petal(34, 1, look.accent) + petal(11, 1.06, look.accent)) +
        both(petal(42, 0.72, look.main) + petal(21, 0.88, look.main)) +
        petal(0, 0.94, look.main) +
        sash(look),
    }),
  ],
  tutu: [
    /芭蕾裙/,
    (look) => ({
      skirt:
        gauze(bell([398, 112], 0.7, 14, 14), look.accent, 0.85) +
        gauze(bell([386, 104], 0.8, 12, 14), white, 0.85) +
        fabric(bell([372, 88], 0.9, 10, 13), look) +
        folds([372, 88], 10, look.main) +
        fromQuality(GRAND, look, pearls(edge([364, 72], 15), 2.6) + both(sparkle(112, 396))) +
        sash(look),
    }),
  ],
  bubble: [
    /花苞裙/,
    (look) => ({
      skirt:
        lace([420, 56]) +
        fabric(
          `M161 336 H239 C286 356 296 408 258 422${scallops(edge([422, 58], 6), 9)} C104 408 114 356 161 336 Z`,
          look,
        ) +
        both(
          fold('M174 356 Q144 392 165 426 M192 358 Q182 396 188 428', look.main) +
            bow(146, 418, look.accent, 0.34),
        ) +
        sash(look),
    }),
  ],
  pinafore: [
    /女仆裙/,
    (look) => ({
      skirt:
        lace([432, 86]) +
        fabric(bell([432, 86], 0.7, 7), look) +
        pearls(along([154, 396], [246, 396], 11, 24), 6) +
        part('M172 342 H228 Q242 368 245 394 Q200 440 155 394 Q158 368 172 342 Z', white, '#fff', 2) +
        charm(look, 200, 386, 1.3, darker(look)) +
        sash(look),
    }),
  ],
  pocketed: [
    /工装裙|背带裙/,
    (look) => ({
      skirt:
        fabric(bell([420, 68], 0.3, 4, 3), look) +
        cord('M135 416 Q200 438 265 416', look.accent, 4) +
        both(
          part('M154 372 L180 376 L178 398 Q162 404 150 394 Z', look.accent, undefined, 2) +
            charm(look, 165, 387, 0.6, look.main),
        ) +
        pearls(along([200, 362], [200, 410], 4), 3, look.trim) +
        waist(look.accent),
    }),
  ],
  highLow: [
    /燕尾裙/,
    (look) => ({
      train:
        part(bell([496, 116], 0.75, 8, 16), look.accent, [look.accent.dark, look.accent.base]) +
        fromQuality(GRAND, look, pearls(edge([488, 106], 19), 2.6)),
      skirt:
        lace([396, 58]) +
        part(bell([396, 58], 0.4, 6), look.accent) +
        both(
          fabric(
            'M200 340 L161 336 C112 360 92 430 82 498 Q104 496 110 470 Q132 462 134 434 Q156 424 160 398 Q190 384 200 340 Z',
            look,
          ) +
            stroke('M192 354 Q182 382 155 393 Q150 420 129 429 Q126 456 105 465', look.trim.base, 3) +
            charm(look, 128, 402, 0.9),
        ) +
        sash(look),
    }),
  ],
  mermaid: [
    /鱼尾裙/,
    (look) => ({
      skirt:
        gauze(
          `M154 440 H246 Q262 486 308 514${scallops(edge([514, 108], 9), 14)} Q138 486 154 440 Z`,
          look.accent,
          0.85,
        ) +
        fabric(
          `M161 336 C142 370 146 410 150 440 Q146 476 118 502${scallops(along([118, 502], [282, 502], 6, 14), 14)} Q254 476 250 440 C254 410 258 370 239 336 Z`,
          look,
        ) +
        both(fold('M170 452 Q164 486 151 510', look.main)) +
        fromQuality(FINE, look, pearls(along([154, 356], [248, 384], 13, 16), 2.8)) +
        fromQuality(
          SUPREME,
          look,
          both(
            gauze('M160 342 Q104 356 84 424 Q108 412 116 424 Q132 396 150 400 Z', look.accent, 0.8) +
              sparkle(150, 488),
          ),
        ) +
        sash(look),
    }),
  ],
  slit: [
    /开衩裙/,
    (look) => ({
      train: fromQuality(GRAND, look, gauze(bell([500, 104], 0.5, 7, 14), look.accent, 0.75)),
      skirt:
        fabric(
          'M161 336 C144 380 142 440 134 502 Q170 516 204 508 Q212 450 222 404 Q240 450 246 500 L266 494 C258 440 256 380 239 336 Z',
          look,
        ) +
        cord('M136 501 Q170 514 204 507 Q212 450 222 404 Q240 450 246 498', look.accent, 3) +
        charm(look, 222, 398, 0.9, look.trim) +
        charm(look, 166, 478, 1.5) +
        waist(look.accent),
    }),
  ],
  highWaisted: [
    /襦裙/,
    (look) => ({
      skirt:
        part(bell([512, 98], 0.15, 9, 8), look.accent) +
        fabric(bell([488, 92], 0.2, 7, 8), look) +
        folds([488, 92], 7, look.main) +
        border(look, [488, 92]) +
        fromQuality(
          GRAND,
          look,
          both(gauze('M164 338 Q116 400 92 478 Q128 470 150 430 Q176 400 186 344 Z', look.accent)),
        ) +
        part('M162 316 Q200 324 238 316 L241 344 Q200 354 159 344 Z', look.accent) +
        both(cord('M196 336 C180 380 198 410 184 456', darker(look), 5)) +
        bow(200, 334, darker(look), 0.55),
    }),
  ],
  robe: [
    /袍摆|下裳/,
    (look) => ({
      skirt:
        part(bell([510, 70], 0.1, 5, 4), look.accent) +
        both(
          fabric('M196 338 H161 Q136 410 122 496 Q150 510 180 506 Z', look) +
            cord('M194 350 L180 504 Q150 508 124 495', look.trim, 2.6),
        ) +
        part('M184 342 H216 L220 448 L200 466 L180 448 Z', darker(look)) +
        charm(look, 200, 432, 1.2, look.trim) +
        fromQuality(
          GRAND,
          look,
          both(tassel(166, 356, look.accent, 44) + charm(look, 152, 478, 1.1, look.trim)),
        ) +
        waist(darker(look)),
    }),
  ],
} satisfies Record<string, Cut>;
