// Shoes are drawn for the left foot. Boots have their own slot, since they cover the trousers. Only flared trousers
// cover boots.
import type { Tone } from '../colour';
import { disc, oval, stroke } from '../svg';
import { bow } from './bow';
import { part, SKIN } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, darker, FINE, fold, fromQuality, GRAND } from './look';
import { along, cord, fur, gem, pearls, sparkle } from './trims';

const { white, brown } = DYES;

/**
 * The bare foot with its ankle, from 510 down to about 548, built once and shared by the open
 * shoes. It has to come first in a drawing, because the shoe is painted over it and leaves the
 * instep visible. Closed shoes such as `loafers` and `embroidered` start with a white shape in its
 * place, which shows at the ankle like a sock.
 */
const FOOT = part('M168 510 C166 526 154 532 154 541 C158 549 190 548 195 542 L194 510', SKIN, SKIN.base);
/**
 * The upper of a low shoe, kept as path text so that `strapped` and `ballet` can each fill it with
 * their own tone. Its top edge dips from 196, 520 towards 538 and rises again to 163, 526, and
 * `FOOT` stays visible above that dip.
 */
const PUMP = 'M163 526 C154 532 150 538 152 544 C158 552 192 551 197 544 L196 520 C188 536 172 538 163 526 Z';
/** The shaft of a boot. A low one is as narrow at the top as the trouser hem that covers it. */
const shaft = (top: number) =>
  `${top < 506 ? `M162 ${top} Q168 506` : `M166 ${top} Q167 517`} 163 520 C152 528 148 536 150 544 Q170 553 198 547 L199 ${top} Z`;
/**
 * A thick line along the lower edge of `shaft`, from 151 to 197, which is one unit inside the
 * corners at 150 and 198. It has to follow the upper in a drawing, or the upper would cover part
 * of it. If the lower edge of `shaft` changes, this curve must move with it. `sandals` puts it
 * straight on the foot.
 */
const sole = (tone: Tone) => cord('M151 546 Q172 552 197 547', tone, 3);
/**
 * A short highlight on the toe, from 157, 539 up to 165, 533. It is added after the main coloured
 * shapes, which would otherwise hide it.
 */
const GLOSS = stroke('M157 539 q3 -5 8 -6', '#fff', 3, 0.6);

/**
 * Each entry pairs the words to match with a function that fills one or more slots. The word 凉拖鞋
 * matches `sandals` and also `slippers`, so a search that stops at the first match depends on
 * `sandals` standing earlier. Shoes call `shaft` with 508 or 516 and boots with 462 to 496, so
 * they fall on different sides of its limit of 506. `greaves` also fills `knee`, a later slot than
 * `boot`, so the plate lies over the shaft. No entry mirrors itself, as `assemble` does that for
 * pair slots.
 */
export const SHOES = {
  strapped: [
    /圆头鞋|珍珠鞋/,
    (look) => ({
      shoe:
        FOOT +
        part(PUMP, darker(look)) +
        cord('M166 519 Q180 525 195 517', darker(look), 3) +
        GLOSS +
        charm(look, 178, 537, 0.6, look.quality >= FINE ? look.trim : white),
    }),
  ],
  loafers: [
    /皮鞋|礼鞋|乐福鞋|便鞋/,
    (look) => ({
      shoe:
        part('M167 498 H195 V526 H166 Z', white, '#fff', 2) +
        part(shaft(516), darker(look)) +
        sole(DYES.cocoa) +
        cord('M166 527 Q178 532 192 527', look.trim, 2.4) +
        charm(look, 179, 531, 0.5, look.trim) +
        GLOSS,
    }),
  ],
  sneakers: [
    /球鞋|帆布鞋|系带鞋/,
    (look) => ({
      shoe:
        part(shaft(508), darker(look)) +
        part('M150 542 Q152 528 170 534 L174 548 Z', white, '#fff', 1.6) +
        sole(white) +
        stroke('M169 516 l13 3 M167 523 l13 3', '#fff', 2.6) +
        charm(look, 189, 533, 0.42, white),
    }),
  ],
  heels: [
    /高跟鞋/,
    (look) => ({
      shoe:
        FOOT +
        part('M188 536 L190 554 H195 L197 530 Z', look.trim, undefined, 1.8) +
        part(
          'M163 526 Q152 538 146 550 Q172 554 184 544 L197 538 L196 516 C188 534 172 538 163 526 Z',
          darker(look),
        ) +
        pearls(along([168, 510], [194, 510], 6, 4), 2.4) +
        charm(look, 168, 538, 0.65, look.trim) +
        fromQuality(GRAND, look, sparkle(150, 534, 5)),
    }),
  ],
  ballet: [
    /舞鞋/,
    (look) => ({
      shoe:
        FOOT +
        cord('M168 488 L194 502 L167 520 M195 488 L168 502 L194 520', look.accent, 2) +
        part(PUMP, look.main) +
        bow(174, 536, look.accent, 0.26),
    }),
  ],
  sandals: [
    /凉鞋|凉拖鞋/,
    (look) => ({
      shoe:
        FOOT +
        sole(look.accent) +
        cord('M157 537 Q174 526 194 538 M167 514 Q180 520 194 514 M180 518 L177 531', look.main, 3) +
        charm(look, 176, 531, 0.6),
    }),
  ],
  clogs: [
    /木屐/,
    (look) => ({
      shoe:
        part('M168 502 C166 526 154 530 154 540 H196 L194 502 Z', white, '#fff', 2) +
        cord('M161 546 v6 M188 546 v6', brown, 6) +
        cord('M151 543 H197', DYES.tan, 5) +
        cord('M158 538 L172 526 L193 537', darker(look), 3.4) +
        charm(look, 172, 526, 0.55, look.main),
    }),
  ],
  embroidered: [
    /绣鞋|履/,
    (look) => ({
      shoe:
        part('M167 502 H195 V536 H163 Z', white, '#fff', 2) +
        part('M164 524 Q156 532 146 528 Q144 546 160 549 H197 V520 Q182 534 164 524 Z', darker(look)) +
        sole(white) +
        charm(look, 174, 537, 0.55, look.trim) +
        disc(147, 527, 3.6, look.trim.base, look.trim.line, 1.2),
    }),
  ],
  slippers: [
    /拖鞋/,
    (look) => ({
      shoe:
        FOOT +
        part('M156 530 q-6 -22 6 -18 l6 14 M176 526 q4 -20 13 -12 l-2 18', look.main) +
        part('M146 542 C144 518 198 518 198 542 C198 555 146 555 146 542 Z', look.main) +
        disc(162, 537, 2, look.main.line) +
        disc(180, 537, 2, look.main.line) +
        oval(171, 542, 3, 2, DYES.rose.base),
    }),
  ],
  pointed: [
    /尖头鞋/,
    (look) => ({
      shoe:
        part('M164 504 Q168 522 158 530 Q144 534 138 520 Q130 548 164 550 H197 L198 504 Z', darker(look)) +
        part('M161 500 H200 L198 516 L189 509 L181 518 L173 509 L162 516 Z', look.trim, undefined, 1.8) +
        disc(138, 518, 4.5, look.trim.base, look.trim.line, 1.4),
    }),
  ],
  ankleBoots: [
    /短靴|皮靴|雨靴/,
    (look) => ({
      boot:
        part(shaft(496), look.quality >= FINE ? darker(look) : brown) +
        sole(DYES.cocoa) +
        stroke('M172 510 l14 6 l-15 6 M186 510 l-14 6 l13 6', '#FFF3DA', 1.8) +
        cord('M163 497 Q180 503 198 497', look.main, 7) +
        charm(look, 164, 504, 0.6) +
        GLOSS,
    }),
  ],
  furBoots: [
    /绒靴/,
    (look) => ({
      boot:
        part(shaft(492), darker(look)) +
        sole(DYES.tan) +
        fur(along([165, 494], [194, 494], 4, 3), 7) +
        fur([[160, 514]], 4) +
        charm(look, 181, 524, 0.6, white),
    }),
  ],
  tallBoots: [
    /长靴|高靴/,
    (look) => ({
      boot:
        part(shaft(462), darker(look)) +
        sole(DYES.cocoa) +
        pearls(along([180, 486], [179, 522], 4), 2.2, look.trim) +
        part('M158 454 Q180 462 201 454 L200 472 L180 480 L160 472 Z', look.trim, undefined, 2) +
        fromQuality(GRAND, look, gem(180, 468, 3.4, look.accent)) +
        GLOSS,
    }),
  ],
  greaves: [
    /战靴/,
    (look) => ({
      boot:
        part(shaft(464), look.main) +
        fold('M165 502 q16 8 33 0 M163 518 q16 8 35 0 M156 530 q14 2 20 16', look.main) +
        sole(look.trim),
      knee:
        part('M164 472 L153 460 L155 478 L164 488 Z', look.trim, undefined, 1.8) +
        part('M180 444 L200 462 L180 484 L160 462 Z', look.trim, undefined, 2) +
        gem(180, 463, 4, look.accent),
    }),
  ],
} satisfies Record<string, Cut>;
