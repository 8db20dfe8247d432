/*
 * Builds the clothes for the upper body as SVG text, from the colours, cloth and quality of a
 * look. Shared outlines and small helpers for collars, sleeves and fastenings are combined by the
 * functions in the table at the end, each paired with the words it answers to. The slot decides
 * the depth: `cloak` lies behind the legs, `top` under the skirt and `coat` over it. Sleeves are
 * drawn for the left arm alone, because `assemble` mirrors them. Within a slot later pieces cover
 * earlier ones, so collars and ornaments tend to come last.
 */
import type { Tone } from '../colour';
import { disc, oval, stroke } from '../svg';
import { bow } from './bow';
import { both, part, SKIN } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, darker, FINE, fabric, fold, fromQuality, GRAND, type Look, SUPREME } from './look';
import { along, at, cord, fur, gauze, gem, pearls, scallops, sparkle, tassel } from './trims';

const { white, gold } = DYES;

/**
 * The end of an outline, not a whole one. It starts with a line to the right side of the waist and
 * closes on the left, so the text before it must begin at the upper left and stop at the upper
 * right, as `TRUNK` does at 242, 263 and `BODICE` at 240, 286.
 */
const WAIST = 'L236 322 C237 336 240 344 242 352 L158 352 C160 344 163 336 164 322 Z';
/**
 * The closed body of a top with shoulders. The neckline runs between 185 and 215 and dips from 252
 * to 257 in the middle, and the collars are shaped to sit on it.
 */
const TRUNK = `M158 263 C168 256 178 254 185 252 Q200 262 215 252 C222 254 232 256 242 263 ${WAIST}`;
/**
 * Starts at 286 and curves up to 279 over each side, so it leaves the shoulders free. Tops with
 * this outline paint `SHOULDERS` first, which reaches down to 300 and so leaves no gap under the
 * upper edge.
 */
const BODICE = `M160 286 Q180 272 200 286 Q220 272 240 286 ${WAIST}`;
/**
 * Wider and longer than `TRUNK`, ending at 358 or lower. `hoodie` and `sweater` use it in the
 * `coat` slot, so it hangs over the waistband of the skirt.
 */
const LOOSE =
  'M158 263 Q170 254 185 252 Q200 262 215 252 Q230 254 242 263 Q240 320 249 358 Q200 372 151 358 Q160 320 158 263 Z';
/**
 * The left half of a waistcoat. Its inner edge stops at 198 and the mirrored one at 202, so a
 * strip of the white shirt stays visible between them, and the buttons at 200 sit across it.
 */
const FRONT = 'M158 262 Q172 254 184 252 Q184 284 198 312 V348 L156 356 Q163 336 162 320 Z';

/** Bare shoulders, which hide the undershirt. */
const SHOULDERS =
  part('M158 264 Q172 255 186 252 V246 H214 V252 Q228 255 242 264 L238 300 H162 Z', SKIN, SKIN.base, 0) +
  both(stroke('M186 246 V252 Q172 255 158 263', SKIN.line, 2.4));

/**
 * The collars draw the left half and mirror it, and the halves meet on the centre line. Each has
 * to follow the body of the top, which would cover it.
 */
const roundCollar = (tone: Tone) =>
  both(part('M200 262 L184 251 L169 258 C170 276 188 284 200 262 Z', tone, '#fff', 2));
const pointedCollar = (tone: Tone) =>
  both(part('M200 264 L185 248 L176 256 L186 276 Z', tone, tone.light, 2));
/**
 * Its upper edge reaches 244, which is 8 above the neckline of `TRUNK`, so it stands up around the
 * neck.
 */
const standCollar = (tone: Tone) =>
  both(part('M200 264 Q198 252 184 244 L181 256 Q188 263 200 264 Z', tone, tone.base, 2));
/**
 * Unlike the collars, this is the left side only. `tailcoat` calls it inside its own `both`, and
 * mirroring it here as well would draw it twice.
 */
const lapel = (tone: Tone) =>
  part('M184 252 L170 268 L178 274 L174 282 L198 312 Q186 284 184 252 Z', tone, undefined, 2);
/**
 * One column at `x`, with a button for each height and no text if none is given. The caller
 * mirrors it for a double row, as `uniform` does with 185, and leaves it single at 200.
 */
const buttons = (tone: Tone, x: number, ...heights: number[]) =>
  heights.map((y) => disc(x, y, 3, tone.base, tone.line, 1.2)).join('');
/**
 * The frills go from the lowest to the highest, so that each one covers the top of the frill
 * beneath. The one at 282 starts at 266 and overlaps the one at 292, which starts at 276.
 */
const jabot = () =>
  [292, 282, 272]
    .map((y) => part(`M200 ${y - 16} L187 ${y} q6 7 13 3 q7 4 13 -3 Z`, white, '#fff', 1.6))
    .join('');
/**
 * The ornament at the neck follows the quality: a charm in the trim colour from `FINE` upwards, a
 * bow in the darker main colour below it.
 */
const brooch = (look: Look, y: number) =>
  look.quality >= FINE ? charm(look, 200, y, 0.9, look.trim) : bow(200, y, darker(look), 0.44);
/**
 * The fringe is painted first, so the pad hides its upper ends. It belongs in the `sleeve` slot,
 * where it moves with the arm and is mirrored for the other shoulder.
 */
const epaulette = () =>
  stroke('M139 272 l-3 12 M145 274 l-2 12 M152 274 l-1 11', gold.dark, 3) +
  part('M168 258 Q146 252 136 270 Q152 278 168 266 Z', gold, undefined, 2);

/**
 * The sleeve as path text, from the shoulder at 166, 260 to the wrist between 116, 356 and 148,
 * 360. `cuff` is fitted to this end, so the two have to change together.
 */
const LONG = 'M166 260 C146 256 134 276 128 306 C126 326 122 342 116 356 L148 360 C156 334 162 312 166 292 Z';
/**
 * Begins at 348 and reaches below 360, so it covers the raw end of `LONG`.
 */
const cuff = (tone: Tone) =>
  part('M117 348 Q132 356 151 352 L147 365 Q130 369 113 360 Z', tone, undefined, 2);
/**
 * The coloured edge follows the hem one unit further in, from 131, 299 to 161, 305, so that it
 * stays on the cloth.
 */
const short = (tone: Tone, edge: Tone) =>
  part('M166 260 C148 256 136 274 130 300 Q146 312 162 306 Z', tone) +
  cord('M131 299 Q146 309 161 305', edge, 3);
const long = (tone: Tone, edge: Tone) => part(LONG, tone) + fold('M134 314 q8 5 16 3', tone) + cuff(edge);
/**
 * The pearls come before the puff, which covers their upper halves and leaves a small frill below
 * the hem. From `FINE` upwards `blouse` puts a long white sleeve under it, which comes out below
 * the puff.
 */
const puffed = (tone: Tone) =>
  pearls(along([131, 302], [159, 307], 5, 4), 4.5) +
  part('M166 260 C142 248 120 270 126 294 C132 306 152 308 162 302 C170 290 172 272 166 260 Z', tone) +
  fold('M144 268 Q134 282 140 298 M156 270 Q152 286 152 300', tone);
/**
 * `end` is the height to which the sleeve hangs, and the hem, its trimming, the fold and the charm
 * are all measured from it: with 396 the accent line ends at 393 and the charm sits at 366. The
 * two ovals in skin colour are needed because the `sleeve` slot is painted over the arm and the
 * cloth would hide the hand. They stay at 372 whatever `end` is, so with 440 the cloth hangs 68
 * below their middle.
 */
const wide = (look: Look, end: number) =>
  fabric(
    `M166 260 C144 256 132 282 124 314 Q114 346 102 360 Q96 ${end - 20} 118 ${end} Q146 ${end - 4} 152 372 C158 340 164 312 168 290 Z`,
    look,
  ) +
  cord(`M104 360 Q99 ${end - 22} 119 ${end - 3}`, look.accent, 5) +
  fold(`M146 306 Q138 350 132 ${end - 14}`, look.main) +
  oval(116, 372, 10, 11, SKIN.line) +
  oval(116, 372, 8, 9, SKIN.base) +
  fromQuality(GRAND, look, charm(look, 134, end - 30, 0.8, look.trim));

/**
 * The order of the two bands makes the overlap. The first stops at 202, 288, and the second passes
 * through about 200, 287 on its way from the right of the neck to 172, 314, so it hides the loose
 * end of the first.
 */
const crossed = (look: Look) =>
  part(TRUNK, look.main) +
  part('M184 251 L200 284 L216 251 Q200 262 184 251 Z', white, '#fff', 1.6) +
  cord('M183 254 Q190 276 202 288', look.accent, 6) +
  cord('M217 254 Q206 290 172 314', look.accent, 6) +
  charm(look, 220, 304, 0.8, look.trim);

/**
 * The lining is a narrower shape on top of the outer cloth, so the main colour remains as a border
 * on both sides. The figure is painted over the middle. `armour` passes a copy of the look with
 * the accent as its main colour, which gives cloth and lining the same tone but keeps trim and
 * quality as they were. The charms and sparkles near the hem appear from `SUPREME` upwards.
 */
const cloak = (look: Look, lining: Tone) =>
  part(
    'M160 262 C120 320 96 430 70 512 Q100 534 136 522 Q200 540 264 522 Q300 534 330 512 C304 430 280 320 240 262 Z',
    look.main,
  ) +
  part('M170 280 C140 340 122 440 106 522 Q200 540 294 522 C278 440 260 340 230 280 Z', lining, [
    lining.dark,
    lining.base,
  ]) +
  both(
    cord('M150 320 Q122 420 106 520', look.trim, 3) +
      fromQuality(
        SUPREME,
        look,
        charm(look, 92, 500, 0.9, look.trim) + sparkle(130, 480) + sparkle(108, 440, 5),
      ),
  );

/**
 * Shared by the entries `uniform` and `mantle`, which add their own ornaments. Each of the three
 * braids runs from 186 to 214 with a button at 185 and its mirror image on the other side, painted
 * after the braid to cover its ends.
 */
const uniform = (look: Look) =>
  part(TRUNK, look.main) +
  part('M180 268 H220 L212 346 H188 Z', look.accent, undefined, 2) +
  [282, 300, 318]
    .map((y) => cord(`M186 ${y} H214`, look.trim, 1.6) + both(buttons(look.trim, 185, y)))
    .join('') +
  standCollar(look.accent);

/**
 * `top`, `coat` and `cloak` are single slots, so entries mirror their halves with `both`. A sleeve
 * must not do this, since `assemble` would then mirror it a second time. An entry without
 * `sleeve`, such as `camisole`, leaves the arms bare. Open garments, such as `jacket` and `coat`,
 * put a closed shirt in `top` and two mirrored fronts in `coat`, so the fronts fall over the skirt
 * while the shirt goes under it. The cape of `uniform` is not mirrored and hangs on one side only.
 */
export const TOPS = {
  tee: [
    /短袖/,
    (look) => ({
      top:
        part(TRUNK, look.main) + cord('M184 254 Q200 272 216 254', look.accent) + charm(look, 200, 300, 1.7),
      sleeve: short(look.accent, look.main),
    }),
  ],
  blouse: [
    /泡泡袖|蓬蓬衫|缎面衣/,
    (look) => ({
      top:
        part(TRUNK, look.main) +
        both(pearls(along([186, 276], [188, 336], 8), 4)) +
        part('M187 262 H213 L211 346 H189 Z', white, '#fff', 1.4) +
        buttons(look.trim, 200, 298, 312, 326) +
        roundCollar(look.main) +
        brooch(look, 274),
      sleeve: fromQuality(FINE, look, long(white, look.accent)) + puffed(look.main),
    }),
  ],
  shirt: [
    /衬衫|学院衫/,
    (look) => ({
      top:
        part(TRUNK, white) +
        part('M195 264 H205 L203 272 L210 312 L200 324 L190 312 L197 272 Z', darker(look), undefined, 2) +
        stroke('M196 290 l9 -6 M194 304 l13 -8', '#fff', 2, 0.7) +
        pointedCollar(look.main) +
        charm(look, 222, 292, 0.65, look.main),
      sleeve: long(white, look.main),
    }),
  ],
  camisole: [
    /吊带/,
    (look) => ({
      top:
        SHOULDERS +
        both(cord('M176 282 L174 258', look.accent, 3) + bow(174, 258, look.accent, 0.28)) +
        pearls(along([164, 282], [236, 282], 10), 4.5) +
        fabric(BODICE, look) +
        charm(look, 200, 294, 0.95),
    }),
  ],
  vest: [
    /马甲/,
    (look) => ({
      top:
        part(TRUNK, white) +
        both(fabric(FRONT, look) + cord('M168 322 h13', look.trim, 2)) +
        buttons(look.trim, 200, 316, 328) +
        pointedCollar(white) +
        brooch(look, 270),
      sleeve: long(white, look.main),
    }),
  ],
  sailor: [
    /水手衣/,
    (look) => ({
      top:
        part(TRUNK, white) +
        stroke('M190 270 H210 M194 279 H206', look.main.base, 3) +
        both(
          part('M200 298 Q186 276 183 251 L156 266 Q170 292 200 302 Z', look.main) +
            stroke('M164 268 Q176 286 194 296', '#fff', 2.2),
        ) +
        bow(200, 304, DYES.red, 0.52),
      sleeve: short(white, look.main),
    }),
  ],
  apron: [
    /围裙/,
    (look) => ({
      top:
        part(TRUNK, look.main) +
        both(pearls(along([169, 260], [175, 330], 9), 5.5)) +
        part('M176 286 Q200 292 224 286 L226 350 H174 Z', white, '#fff', 2) +
        both(cord('M178 288 L174 258', white, 5)) +
        charm(look, 200, 312, 1.2, darker(look)) +
        roundCollar(look.main),
      sleeve: puffed(look.main),
    }),
  ],
  dungarees: [
    /背带衫/,
    (look) => ({
      top:
        part(TRUNK, white) +
        fabric('M176 288 H224 Q226 320 238 330 L242 352 H158 L162 330 Q174 320 176 288 Z', look) +
        both(cord('M180 290 L174 258', look.main, 6) + buttons(gold, 181, 294)) +
        charm(look, 200, 314, 1.1) +
        pointedCollar(look.accent),
      sleeve: short(white, look.accent),
    }),
  ],
  hoodie: [
    /卫衣/,
    (look) => ({
      cloak: part('M150 268 Q134 232 170 226 H230 Q266 232 250 268 Z', look.accent),
      coat:
        part(LOOSE, look.main) +
        part('M178 326 H222 L230 350 Q200 356 170 350 Z', look.accent, undefined, 2) +
        both(
          part('M200 270 Q184 262 180 246 Q162 248 160 262 Q176 280 200 270 Z', look.accent) +
            cord('M186 274 V294', white, 1.6),
        ) +
        charm(look, 200, 306, 1.2),
      sleeve: long(look.main, look.accent),
    }),
  ],
  sweater: [
    /毛衣/,
    (look) => ({
      coat:
        part(LOOSE, look.main) +
        stroke('M162 304 H238', look.accent.base, 22) +
        at(along([174, 304], [226, 304], 3), (x, y) => charm(look, x, y, 0.8, look.main)) +
        stroke(`M164 326${' l6 6 l6 -6'.repeat(6)}`, look.accent.base, 2.6) +
        cord('M155 356 Q200 368 245 356', look.accent, 7) +
        cord('M184 253 Q200 264 216 253', look.accent, 11),
      sleeve: long(look.main, look.accent) + stroke('M133 304 L158 310', look.accent.base, 9),
    }),
  ],
  jacket: [
    /夹克|机师衣|领航装/,
    (look) => ({
      top: part(TRUNK, look.accent) + charm(look, 200, 296, 0.9, white),
      coat: both(
        part('M158 262 Q172 254 184 252 Q182 300 188 350 L154 354 Q162 336 162 320 Z', look.main) +
          part('M185 250 L166 262 L174 272 L168 280 L185 294 Z', look.main, look.main.light, 2) +
          cord('M164 322 h14', look.trim, 2.4) +
          buttons(look.trim, 181, 306, 336),
      ),
      sleeve: long(look.main, look.accent) + charm(look, 144, 292, 0.6),
    }),
  ],
  coat: [
    /大衣/,
    (look) => ({
      top: part(TRUNK, white) + jabot(),
      coat: both(
        fabric(
          'M158 262 Q172 254 184 252 L199 300 L196 352 Q192 390 180 420 Q154 422 134 408 Q156 360 162 320 Z',
          look,
        ) +
          cord('M137 407 Q156 419 179 417', look.accent, 6) +
          buttons(look.trim, 188, 308, 326, 344) +
          cord('M156 372 l18 4', look.accent, 4) +
          fur(along([164, 260], [192, 280], 4, -2), 8, look.quality >= FINE ? look.accent : white),
      ),
      sleeve: long(look.main, look.accent) + fromQuality(GRAND, look, epaulette()),
    }),
  ],
  tailcoat: [
    /燕尾服|礼服/,
    (look) => ({
      cloak: both(
        part('M164 330 Q134 390 128 470 Q176 440 198 350 Z', look.main) +
          stroke('M160 360 Q140 410 136 456', look.trim.base, 2.4),
      ),
      top: part(TRUNK, white) + part('M176 300 L200 318 L224 300 V350 H176 Z', look.accent) + jabot(),
      coat:
        both(
          part('M158 262 Q172 254 184 252 Q182 290 194 322 L180 350 L152 366 Q162 340 162 320 Z', look.main) +
            lapel(look.accent) +
            buttons(look.trim, 180, 318, 332),
        ) +
        bow(200, 262, darker(look), 0.36) +
        charm(look, 226, 288, 0.75, look.trim),
      sleeve: long(look.main, look.accent),
    }),
  ],
  uniform: [
    /礼装|骑士装|立领/,
    (look) => ({
      cloak: fromQuality(
        GRAND,
        look,
        part('M160 262 C130 310 112 380 100 440 Q150 460 200 440 V262 Z', look.accent),
      ),
      top: uniform(look) + charm(look, 228, 288, 0.7, look.trim),
      sleeve: long(look.main, look.accent) + fromQuality(FINE, look, epaulette()),
    }),
  ],
  mantle: [
    /披风/,
    (look) => ({
      cloak: cloak(look, look.accent),
      top:
        uniform(look) +
        both(fur(along([152, 266], [184, 258], 4), 9)) +
        cord('M178 272 Q200 296 222 272', gold, 2) +
        both(gem(178, 272, 4.5, look.accent)) +
        charm(look, 200, 288, 0.95, gold),
      sleeve: long(look.main, look.trim) + fur(along([138, 280], [162, 262], 4, -6), 9),
    }),
  ],
  armour: [
    /铠甲/,
    (look) => ({
      cloak: fromQuality(GRAND, look, cloak({ ...look, main: look.accent }, look.accent)),
      top:
        part(TRUNK, look.main, [look.main.base, look.main.dark]) +
        fold('M164 326 Q200 338 236 326', look.main) +
        fabric('M163 266 Q200 276 237 266 Q240 306 200 324 Q160 306 163 266 Z', look) +
        stroke('M169 274 Q168 302 200 317 Q232 302 231 274', gold.base, 2.6) +
        charm(look, 200, 294, 1.3) +
        standCollar(gold),
      sleeve:
        long(look.main, gold) +
        part('M160 280 Q134 274 124 302 Q144 306 160 296 Z', look.main) +
        part('M170 258 Q136 242 122 284 Q150 292 168 278 Z', look.main) +
        stroke('M127 281 Q148 287 165 275', gold.base, 3) +
        gem(148, 268, 3.6, look.accent),
    }),
  ],
  cape: [
    /斗篷|披肩/,
    (look) => ({
      top: part(TRUNK, look.accent) + buttons(look.main, 200, 306, 322),
      coat:
        both(fabric('M200 264 L184 250 Q166 254 156 264 L150 314 Q182 320 200 264 Z', look)) +
        roundCollar(look.main) +
        both(cord('M198 270 L190 298', look.accent, 1.6) + fur([[190, 302]], 4.5)) +
        charm(look, 200, 268, 0.9),
      sleeve:
        long(look.accent, look.main) +
        pearls(along([117, 314], [160, 318], 7, 6), 4.5) +
        fabric('M168 258 C140 252 126 280 114 310 Q140 324 166 314 Z', look),
    }),
  ],
  robe: [
    /法袍/,
    (look) => ({
      cloak: both(part('M176 262 L140 222 Q166 222 190 240 Z', look.accent)),
      top: part(TRUNK, look.accent) + stroke('M192 296 l16 10 l-16 10 l16 10', look.accent.line, 1.8),
      coat:
        both(
          fabric(
            'M158 262 Q172 254 185 251 Q194 300 188 340 Q178 400 156 448 Q134 444 120 430 Q154 370 162 320 Z',
            look,
          ) + cord('M185 254 Q194 300 188 340 Q178 400 156 446', look.trim, 3.5),
        ) + charm(look, 200, 274, 1.2, look.trim),
      sleeve: wide(look, 396),
    }),
  ],
  crossed: [/交领|对襟|长衫/, (look) => ({ top: crossed(look), sleeve: wide(look, 392) })],
  wideSleeved: [
    /广袖|纱衣|金绣衣/,
    (look) => ({
      top:
        crossed(look) +
        fromQuality(
          GRAND,
          look,
          both(
            part('M184 252 Q160 250 146 266 Q156 282 168 276 Q176 284 188 272 Z', gold, undefined, 2) +
              tassel(168, 282, look.accent, 20),
          ),
        ),
      sleeve: gauze('M130 330 Q84 400 92 462 Q130 470 150 400 Z', look.accent) + wide(look, 440),
    }),
  ],
  frogged: [
    /盘扣衫/,
    (look) => ({
      top:
        fabric(TRUNK, look) +
        cord('M200 264 Q206 282 230 286 L232 330', look.accent, 2.6) +
        at(
          [
            [202, 270],
            [218, 284],
            [230, 304],
          ],
          (x, y) => cord(`M${x - 6} ${y + 2} l12 -4`, look.trim, 2.6),
        ) +
        standCollar(look.accent),
      sleeve:
        fabric('M166 260 C146 256 134 280 118 334 Q136 348 156 340 Z', look) +
        cord('M119 334 Q136 346 155 340', look.accent, 5),
    }),
  ],
  offShoulder: [
    /露肩|短衣|贝纹衣/,
    (look) => {
      // The points go from right to left, because the outline of the frill comes down its right
      // side to 244, 294 and continues from there along the scallops. In the other direction the
      // line would cross itself.
      const ruffle = along([244, 294], [156, 294], 7, 8);
      // The frill is painted after the bodice and covers its upper edge, which lies between 279
      // and 286. In the sleeve the gauze from `FINE` upwards goes first, so its top at 298
      // disappears under the short frill on the arm.
      return {
        top:
          SHOULDERS +
          fabric(BODICE, look) +
          part(
            `M156 276 Q200 292 244 276 L244 294${scallops(ruffle, 9)} Z`,
            look.accent,
            ['#fff', look.accent.base],
            2,
          ) +
          fromQuality(GRAND, look, pearls(along([168, 308], [232, 308], 10, 14), 2.4)) +
          charm(look, 200, 290, 1.1, look.trim),
        sleeve:
          fromQuality(
            FINE,
            look,
            gauze('M134 298 Q118 340 98 372 Q122 392 150 376 Q154 336 160 304 Z', look.main),
          ) +
          part(
            'M137 282 Q150 280 164 288 L163 306 q-6 8 -12 1 q-7 6 -12 -2 q-8 3 -11 -5 Z',
            look.accent,
            ['#fff', look.accent.base],
            2,
          ),
      };
    },
  ],
  corset: [
    /抹胸/,
    (look) => ({
      top:
        SHOULDERS +
        pearls(along([164, 281], [236, 281], 11), 4.4) +
        fabric(BODICE, look) +
        part('M186 282 L200 286 L214 282 L207 346 H193 Z', look.accent, undefined, 1.8) +
        stroke(
          'M189 296 L210 306 L192 316 L207 326 M211 296 L190 306 L208 316 L193 326',
          look.accent.line,
          1.5,
        ) +
        charm(look, 200, 284, 1, look.trim) +
        cord('M187 248 Q200 255 213 248', look.accent, 3),
      sleeve:
        pearls(along([132, 312], [158, 316], 5, 3), 4.5) +
        cord('M134 304 Q146 311 160 308', look.main, 7) +
        fromQuality(GRAND, look, bow(134, 304, look.accent, 0.3)),
    }),
  ],
} satisfies Record<string, Cut>;
