/*
 * Turns an outfit's look into SVG markup for a head of hair, split over slots for what lies behind
 * the head, in front of it and on top. Each entry of the table pairs a word pattern with a draw
 * function built by hairdo, which runs the entry's style, closes the shared cap outline with the
 * chosen fringe and stacks the pieces. Short cuts go through cropped, which adds two small touches
 * of colour and then calls hairdo too. The pieces are plain strings, so layering is the order of
 * concatenation: what is joined later is painted over what came before.
 */
import type { Tone } from '../colour';
import { disc, place, shape, stroke } from '../svg';
import { bow } from './bow';
import { both, otherSide, part } from './draw';
import { type Cut, charm, darker, FINE, fold, fromQuality, GRAND, type Look } from './look';
import type { Parts } from './slots';
import { along, at, cord, pearls, type Spot, sparkle } from './trims';

/**
 * Upper outline of the hair on the skull, left open on purpose. It ends at 297 190, and each
 * fringe edge carries on from that point and returns to 103 190, where the cap began. Moving
 * either end means moving the ends of the fringes too, or the outline gets a straight cut or a
 * jump.
 */
const CAP = 'M103 190 C88 98 138 46 200 46 C262 46 312 98 297 190';

/** Lower edge of each fringe from right to left, and the lines of its strands. */
const FRINGES = {
  soft: [
    'C290 182 285 164 281 140 C270 147 257 143 247 124 C239 147 216 153 203 125 C189 153 160 152 151 124 C142 145 130 148 119 140 C115 164 110 182 103 190',
    'M247 124 Q244 104 234 90 M203 125 V96 M151 124 Q154 104 164 90',
  ],
  swept: [
    'C291 176 286 150 272 122 C268 134 262 144 252 150 L252 134 C226 152 180 146 156 108 C150 138 132 156 119 150 C115 168 110 182 103 190',
    'M156 108 Q154 84 166 62 M252 134 Q200 124 172 80',
  ],
  parted: [
    'C288 176 284 160 278 142 L270 158 C236 150 210 128 200 94 C190 128 164 150 130 158 L122 142 C116 160 112 176 103 190',
    'M200 94 V52 M212 88 Q232 124 262 136 M188 88 Q168 124 138 136',
  ],
  blunt: [
    'C290 178 286 160 284 144 L250 146 L246 128 L242 147 L178 147 L174 126 L169 147 L116 144 C114 160 110 178 103 190',
    'M246 128 Q244 104 234 88 M174 126 Q174 102 180 86 M208 144 V104 M140 142 Q140 116 150 98',
  ],
  wispy: [
    'C292 178 288 158 284 142 Q272 152 262 130 Q252 156 232 132 Q218 160 200 132 Q182 160 168 132 Q148 156 138 130 Q128 152 116 142 C112 160 108 180 103 190',
    'M232 132 Q232 110 224 94 M168 132 Q168 110 176 94',
  ],
  ragged: [
    'Q288 168 280 136 Q276 152 264 160 Q262 136 250 118 Q244 142 226 154 Q226 132 214 114 Q208 144 190 162 Q182 138 176 114 Q162 130 156 152 Q144 140 142 120 Q128 136 124 158 L118 146 Q110 170 103 190',
    'M250 118 Q242 98 228 86 M176 114 Q178 96 186 82 M214 114 L208 88',
  ],
  back: [
    'C288 170 284 140 268 116 C246 106 222 104 200 112 Q190 130 176 140 Q182 122 180 108 C160 106 146 110 132 116 C116 140 112 170 103 190',
    'M150 106 Q154 80 176 62 M214 102 Q220 78 212 56 M252 106 Q254 86 240 66',
  ],
  veiled: [
    'C294 200 284 210 272 212 L272 196 Q258 208 242 208 L244 194 C212 184 184 152 170 114 C160 138 140 152 120 148 C115 168 110 182 103 190',
    'M170 114 Q166 88 176 62 M244 194 Q216 150 200 96 M272 196 Q268 140 236 96',
  ],
} as const;

/**
 * Hair behind the head leaves out the light shade that tress starts with, so it stays darker than
 * the locks and tails in front of it.
 */
const behind = (path: string, tone: Tone) => part(path, tone, [tone.base, tone.dark]);
/**
 * The base tone stands twice in the list to give it more room between light and dark. When no
 * strands are passed, the && yields the empty default, so fold is not called and the outline
 * stands alone.
 */
const tress = (path: string, tone: Tone, strands = '') =>
  part(path, tone, [tone.light, tone.base, tone.base, tone.dark]) + (strands && fold(strands, tone));
/**
 * Short back hair that ends at y 228. Tail styles join it after their tails, so it paints over the
 * roots and the tails seem to grow from behind the head.
 */
const nape = (tone: Tone) =>
  behind(
    'M104 150 C100 66 300 66 296 150 C298 190 288 216 262 228 L138 228 C112 216 102 190 104 150 Z',
    tone,
  );
/**
 * Uses nearly the same crown curve as nape, but the hem is cut into points with straight L
 * segments, the lowest at y 230. Left and right mirror each other around x 200, so a moved point
 * needs its partner moved: 92 196 pairs with 308 196.
 */
const shaggy = (tone: Tone) =>
  behind(
    'M104 140 C100 66 300 66 296 140 Q298 176 308 196 L290 192 L290 216 L274 208 L262 230 H138 L126 208 L110 216 L110 192 L92 196 Q102 176 104 140 Z',
    tone,
  );
/**
 * Long back hair whose length is set by end, while the crown and shoulders stay fixed. The hem
 * hangs 8 below end and the outer corners sit 24 above it: for 380 the middle reaches 388 and the
 * sides turn at 356. The inner fold runs from y 240 to end - 18, so end must stay well above 258
 * or that line shrinks away and then turns upward.
 */
const curtain = (tone: Tone, end: number) =>
  behind(
    `M98 150 C90 56 310 56 302 150 C308 220 326 ${end - 90} 312 ${end - 24} Q304 ${end - 4} 288 ${end} L284 ${end - 18} Q274 ${end + 4} 250 ${end + 8} H150 Q126 ${end + 4} 116 ${end - 18} L112 ${end} Q96 ${end - 4} 88 ${end - 24} C74 ${end - 90} 92 220 98 150 Z`,
    tone,
  ) + both(fold(`M112 240 Q102 ${end - 70} 116 ${end - 18}`, tone));
/**
 * A flat strand beside the face, drawn at the left and doubled by both. Its root at y 140 to 146
 * stays put and the tip goes to end, with the nearby control points following at 30 and 22 above
 * it. The root is meant to vanish under the fringe, which hairdo paints afterwards.
 */
const locks = (tone: Tone, end = 246) =>
  both(
    part(`M104 140 C96 186 96 ${end - 30} 116 ${end} C116 ${end - 22} 126 200 124 146 Z`, tone, tone.base),
  );
/**
 * The base at y 50 dips just below the top of the cap at y 46, so no gap shows between them.
 * Styles pass it as crest, which keeps it in front of the cap.
 */
const tuft = (tone: Tone) => part('M194 50 C186 30 202 16 224 22 C208 26 204 36 208 50 Z', tone);
/**
 * The two fold lines are drawn around the origin for a radius of 30, then moved to the centre and
 * scaled to fit. A radius of 36 gives a scale of 1.2, and 24 gives 0.8, so the lines keep their
 * place inside the disc at any size.
 */
const bun = (x: number, y: number, radius: number, tone: Tone) =>
  disc(x, y, radius, [tone.light, tone.base], tone.line, 2.6) +
  place(fold('M-20 6 C-18 -20 18 -22 20 2 M-9 10 C-8 -8 10 -8 10 6', tone), { x, y, scale: radius / 30 });
/**
 * Draws the links from the last spot back to the first, so links near the start of the braid lie
 * over the ones that follow. A link is 38 units tall at scale 1; five of them at scale 0.9 over 88
 * units must overlap, which is what makes the order visible. The reversal happens in place, so
 * hand in a fresh array, as the calls here do, and not one that is used again.
 */
const plait = (spots: Spot[], tone: Tone, scale = 1) =>
  at(spots.reverse(), (x, y) =>
    place(tress('M0 -18 C-22 -14 -18 12 0 20 C18 12 22 -14 0 -18 Z', tone, 'M-12 -6 Q-2 4 0 18'), {
      x,
      y,
      scale,
    }),
  );

/** The bow that ties a tail. In fine outfits, it carries the outfit's motif. */
const tie = (look: Look, x: number, y: number, scale = 0.6) =>
  bow(x, y, darker(look), scale) + fromQuality(FINE, look, charm(look, x, y, scale * 1.4, look.trim));
/**
 * Sits at the left of the fringe. Styles put it in top, so it is painted after the cap; in beside
 * it would be covered.
 */
const clip = (look: Look) => fromQuality(2, look, charm(look, 132, 112, 1.15, darker(look)));

/** Short hair has no bow, so it shows the suit's colours with a small badge and a dyed strand. Hats hide both. */
const badge = (look: Look) => charm(look, 116, 140, 0.72, look.main);
/**
 * Lies within the cap's outline at the upper left, using one flat shade of the darker tone. It
 * travels in crest, so a hat that fills the tuft slot replaces it.
 */
const strand = (look: Look) =>
  shape('M160 66 C134 80 122 106 124 134 C132 110 142 88 160 66 Z', darker(look).base);

/**
 * What a style hands to hairdo. Apart from the fringe, which is a name, the fields hold finished
 * markup, and an omitted one counts as an empty drawing.
 */
interface Hairdo {
  /**
   * Tied to the keys of the table above, so a misspelt fringe fails to compile and a new one
   * becomes usable once it is added there.
   */
  fringe: keyof typeof FRINGES;
  /** Hair behind the head. */
  back: string;
  /** Hair beside the face, under the fringe. */
  beside?: string;
  /**
   * Ornaments painted over the fringe. They end up in hairFront together with the cap, so filling
   * the knot and tuft slots does not remove them.
   */
  top?: string;
  /** Tall hair, behind the head (`knot`) or on it (`crest`). Hats hide it. */
  knot?: string;
  /**
   * Ornaments that belong to tall hair go here and not in top, so that they disappear along with
   * it: buns puts its bows here, since bows without buns would float on the head.
   */
  crest?: string;
}

/**
 * Four short strokes that follow the curve of the crown, from x 132 to 264. They stay close under
 * the top edge, so they suit all the fringes without being redrawn.
 */
const SHEEN = 'M132 104 Q138 94 148 88 M160 82 Q180 73 204 74 M220 76 Q236 79 246 85 M258 93 L264 100';

/**
 * Builds one table entry from a pattern and a style. The style runs again on each draw and not
 * when the table is built, so its pieces can depend on the colours and quality of the look at
 * hand.
 */
function hairdo(words: RegExp, style: (tone: Tone, look: Look) => Hairdo): Cut {
  const draw = (look: Look): Parts => {
    // The empty defaults matter because these values are joined with +, where a missing one would
    // put the word undefined into the markup.
    const { fringe, back, beside = '', top = '', knot = '', crest = '' } = style(look.hair, look);
    const [edge, strands] = FRINGES[fringe];
    // Cap and fringe edge form one closed path, so no seam shows between crown and fringe. Strands
    // come next and the white sheen last, so that the sheen also brightens the strand lines.
    const cap =
      part(`${CAP} ${edge} Z`, look.hair) + fold(strands, look.hair) + stroke(SHEEN, '#fff', 7, 0.42);
    // The names change here: back becomes hairBack and crest becomes tuft. In hairFront the order
    // is what hides the roots of the side locks: beside first, the cap over them, then ornaments,
    // and the sparkle of grand outfits on top.
    return {
      knot,
      hairBack: back,
      hairFront: beside + cap + top + fromQuality(GRAND, look, sparkle(272, 112, 6)),
      tuft: crest,
    };
  };
  return [words, draw];
}

/**
 * Its styles receive the tone alone, because the parts that need the whole look are added here,
 * the same for all short cuts.
 */
const cropped = (words: RegExp, style: (tone: Tone) => Hairdo) =>
  hairdo(words, (tone, look) => {
    // Takes out the two fields that get an addition; fringe, back, beside and knot pass through in
    // rest untouched.
    const { top = '', crest = '', ...rest } = style(tone);
    // Both additions come last, so the badge lies over the style's own ornaments and the strand
    // over its tuft.
    return { ...rest, top: top + badge(look), crest: crest + strand(look) };
  });

/**
 * The patterns are not anchored and some overlap: 飞行短发 fits both flipped and short, and 低束发 both
 * tied and lowTied, so check a new word against the other entries. In drills the curls are placed
 * from the tip upward and grow by 0.13 a step from 0.55, stopping at 1.07 from the fifth on. In
 * crownBraid the links turn by 16 degrees a step, from 20 to 84, to follow the head. The satisfies
 * clause checks the entries while keeping their exact keys.
 */
export const HAIRDOS = {
  bob: hairdo(/波波头|齐肩/, (tone, look) => ({
    fringe: 'soft',
    back: behind(
      'M96 150 C90 56 310 56 304 150 C314 196 312 226 292 246 C262 262 138 262 108 246 C88 226 86 196 96 150 Z',
      tone,
    ),
    beside: locks(tone),
    top: clip(look),
  })),
  flipped: hairdo(/外翘|飞行短发/, (tone, look) => ({
    fringe: 'swept',
    back: behind(
      'M98 150 C90 56 310 56 302 150 C302 196 312 222 334 218 Q330 242 304 244 L312 256 C270 264 130 264 88 256 L96 244 Q70 242 66 218 C88 222 98 196 98 150 Z',
      tone,
    ),
    top: clip(look),
    crest: tuft(tone),
  })),
  long: hairdo(/长直发/, (tone, look) => ({
    fringe: 'wispy',
    back: curtain(tone, 380),
    beside: locks(tone, 280),
    top: clip(look),
  })),
  princess: hairdo(/公主切/, (tone, look) => ({
    fringe: 'blunt',
    back:
      behind('M98 150 C90 56 310 56 302 150 L312 366 Q200 384 88 366 Z', tone) +
      both(fold('M106 250 L104 366 M122 260 V368', tone)),
    beside: both(part('M102 140 Q98 200 102 240 L128 242 Q122 190 124 140 Z', tone, tone.base)),
    top: both(tie(look, 108, 138, 0.42)),
  })),
  floorLong: hairdo(/及地/, (tone, look) => ({
    fringe: 'parted',
    back:
      part(
        'M98 150 C90 56 310 56 302 150 C306 230 340 280 326 350 C318 400 352 430 336 474 Q330 456 318 450 Q324 486 296 500 Q300 480 286 468 H114 Q100 480 104 500 Q76 486 82 450 Q70 456 64 474 C48 430 82 400 74 350 C60 280 94 230 98 150 Z',
        tone,
        [tone.base, tone.base, tone.dark, look.accent.light],
      ) +
      both(
        fold('M104 240 C80 300 100 350 92 400 Q84 430 82 450', tone) + sparkle(90, 330) + sparkle(78, 420, 5),
      ),
    beside: locks(tone, 300),
    top: pearls(along([132, 112], [268, 112], 13, 16), 2.8) + charm(look, 200, 134, 0.7, darker(look)),
  })),
  wavy: hairdo(/长卷发|波浪/, (tone, look) => ({
    fringe: 'swept',
    back:
      behind(
        'M96 150 C90 56 310 56 304 150 C326 176 302 206 324 232 C342 258 310 280 328 308 C340 338 304 356 290 340 C276 372 240 364 228 346 H172 C160 364 124 372 110 340 C96 356 60 338 72 308 C90 280 58 258 76 232 C98 206 74 176 96 150 Z',
        tone,
      ) + both(fold('M100 200 C84 232 106 250 96 284 C90 306 104 320 110 340', tone)),
    beside: both(
      part(
        'M104 140 C90 176 112 196 102 222 C94 246 116 256 110 278 C134 262 118 242 124 222 C130 196 118 180 124 146 Z',
        tone,
        tone.base,
      ),
    ),
    top: clip(look),
  })),
  twinTails: hairdo(/双马尾/, (tone, look) => ({
    fringe: 'soft',
    back:
      both(
        tress(
          'M120 88 C66 56 32 120 42 200 C48 256 28 286 44 326 Q50 310 58 304 Q58 326 72 338 C76 306 104 274 98 214 C96 180 104 150 116 130 Z',
          tone,
          'M88 106 C50 160 76 240 58 304',
        ),
      ) + nape(tone),
    beside: locks(tone, 226),
    top: both(tie(look, 112, 92)),
  })),
  lowTails: hairdo(/低双尾/, (tone, look) => ({
    fringe: 'wispy',
    back:
      both(
        tress(
          'M118 208 C80 216 66 260 76 296 C80 316 72 326 64 332 C104 340 126 300 124 262 L132 222 Z',
          tone,
          'M108 232 C90 260 100 300 88 322',
        ),
      ) + nape(tone),
    top: both(tie(look, 112, 222, 0.46)),
  })),
  drills: hairdo(/螺旋/, (tone, look) => ({
    fringe: 'blunt',
    back:
      both(
        at(along([82, 304], [88, 140], 6, 0), (x, y, index) =>
          place(
            tress(
              'M-24 -16 Q0 -26 26 -22 Q34 -4 24 12 Q0 24 -26 20 Q-34 2 -24 -16 Z',
              tone,
              'M-18 4 Q2 4 20 -6',
            ),
            { x: x - 6, y, scale: 0.55 + Math.min(index, 4) * 0.13 },
          ),
        ),
      ) + nape(tone),
    beside: locks(tone, 226),
    top: both(tie(look, 102, 112)),
  })),
  braids: hairdo(/麻花辫/, (tone, look) => ({
    fringe: 'soft',
    back: nape(tone),
    beside: both(
      tress('M104 318 C88 340 98 354 104 362 C116 350 120 336 104 318 Z', tone) +
        plait(along([114, 216], [104, 304], 5), tone, 0.9) +
        tie(look, 104, 322, 0.42),
    ),
  })),
  sideBraid: hairdo(/侧辫/, (tone, look) => ({
    fringe: 'swept',
    back: nape(tone),
    beside:
      tress('M118 342 C96 368 110 384 118 394 C134 380 138 362 118 342 Z', tone) +
      plait(along([116, 206], [118, 326], 6), tone, 1.2) +
      at(along([108, 232], [122, 300], 3), (x, y) => charm(look, x, y, 0.6)) +
      tie(look, 118, 348, 0.46),
  })),
  ponytail: hairdo(/高马尾/, (tone, look) => ({
    fringe: 'ragged',
    back:
      tress(
        'M226 56 C270 -4 356 40 346 140 C340 206 364 250 336 312 Q334 290 326 282 Q322 304 306 316 C312 250 300 190 286 142 Z',
        tone,
        'M276 48 C334 90 312 200 326 282',
      ) + nape(tone),
    beside: locks(tone, 232),
    top: tie(look, 250, 56),
  })),
  sideTail: hairdo(/侧马尾/, (tone, look) => ({
    fringe: 'swept',
    back:
      tress(
        'M124 84 C70 44 26 110 48 170 C58 200 48 222 36 232 Q62 240 76 222 Q78 244 68 258 C116 236 96 170 116 130 Z',
        tone,
        'M92 96 C56 130 88 180 76 222',
      ) + nape(tone),
    beside: locks(tone, 222),
    top: tie(look, 116, 88, 0.7),
  })),
  buns: hairdo(/丸子/, (tone, look) => ({
    fringe: 'wispy',
    knot: both(bun(118, 62, 33, tone) + cord('M98 86 Q78 110 84 142', darker(look))),
    back: nape(tone),
    beside: locks(tone, 226),
    crest: both(tie(look, 120, 90, 0.42)),
  })),
  updo: hairdo(/盘发/, (tone, look) => ({
    fringe: 'swept',
    knot: bun(200, 38, 36, tone),
    back: nape(tone),
    beside: both(cord('M112 180 C98 204 118 222 106 246', tone, 4)),
    top: pearls(along([160, 56], [240, 56], 9, -10), 3.6) + clip(look),
  })),
  crownBraid: hairdo(/编冠/, (tone, look) => ({
    fringe: 'parted',
    back: curtain(tone, 300),
    beside: locks(tone),
    top:
      both(
        at(along([110, 132], [188, 62], 5, -18), (x, y, index) =>
          place(plait([[0, 0]], tone, 0.8), { x, y, rotate: 20 + index * 16 }),
        ),
      ) + clip(look),
  })),
  loops: hairdo(/飞仙髻|垂鬟/, (tone, look) => ({
    fringe: 'parted',
    knot: both(
      cord('M180 58 C190 -14 108 -14 118 36 C122 56 140 66 156 68', tone, 19) +
        stroke('M164 12 Q144 -2 128 14', '#fff', 4, 0.35),
    ),
    back: curtain(tone, 340),
    beside: locks(tone, 286),
    crest: both(
      cord('M136 72 L94 56', look.trim, 3) +
        pearls(along([94, 64], [92, 96], 4)) +
        charm(look, 138, 70, 1.1, darker(look)),
    ),
  })),
  short: cropped(/短发|金发/, (tone) => ({ fringe: 'wispy', back: shaggy(tone), crest: tuft(tone) })),
  sideParted: cropped(/侧分|海风发/, (tone) => ({
    fringe: 'swept',
    back: shaggy(tone),
    crest: part('M170 54 C152 36 130 44 120 60 Q144 52 160 62 Z', tone),
  })),
  centreParted: cropped(/中分|半长/, (tone) => ({
    fringe: 'parted',
    back: shaggy(tone),
    beside: locks(tone, 218),
  })),
  slick: cropped(/背头/, (tone) => ({
    fringe: 'back',
    knot: tress(
      'M110 110 Q104 76 124 52 L130 62 Q146 32 178 28 L176 38 Q216 22 252 40 L242 44 Q284 56 292 110 Z',
      tone,
    ),
    back: nape(tone),
  })),
  veiled: cropped(/遮眼/, (tone) => ({ fringe: 'veiled', back: shaggy(tone), crest: otherSide(tuft(tone)) })),
  bowl: cropped(/蘑菇头|栗子头/, (tone) => ({
    fringe: 'blunt',
    back: behind('M92 160 C80 20 320 20 308 160 Q308 198 280 206 H120 Q92 198 92 160 Z', tone),
    crest: tuft(tone),
  })),
  curly: cropped(/卷发/, (tone) => ({
    fringe: 'wispy',
    back: tress(
      'M100 160 C74 150 78 112 98 106 C90 72 122 50 144 58 C158 28 192 30 200 40 C214 26 246 32 256 58 C278 50 310 72 302 106 C322 112 326 150 300 160 C318 180 304 212 282 212 L118 212 C96 212 82 180 100 160 Z',
      tone,
    ),
    top: both(fold('M120 128 c-6 -16 14 -22 18 -8 M164 112 c-2 -14 18 -16 18 -2', tone)),
  })),
  spiky: cropped(/碎发|乱发/, (tone) => ({
    fringe: 'ragged',
    back: shaggy(tone),
    knot: tress(
      'M106 164 L82 164 Q94 150 98 132 L76 122 Q96 114 106 98 L94 72 Q116 78 132 68 L138 38 Q156 52 174 48 L206 20 Q208 40 226 48 L264 36 Q262 58 274 72 L308 72 Q296 88 298 104 L324 124 L302 134 Q306 152 318 164 L294 164 Z',
      tone,
    ),
  })),
  wolfTail: cropped(/狼尾/, (tone) => ({
    fringe: 'ragged',
    back:
      behind(
        'M120 190 Q122 236 98 256 L128 254 Q126 274 112 286 L160 274 H240 L288 286 Q274 274 272 254 L302 256 Q278 236 280 190 Z',
        tone,
      ) + shaggy(tone),
    crest: tuft(tone),
  })),
  tied: hairdo(/束发/, (tone, look) => ({
    fringe: 'ragged',
    knot: tress(
      'M196 50 C200 0 290 6 312 80 C326 140 314 200 332 252 Q308 244 300 220 L296 250 C280 200 290 120 250 80 Z',
      tone,
      'M240 34 C310 60 296 160 300 220',
    ),
    back: nape(tone),
    crest: cord('M200 44 L226 48', darker(look), 9),
  })),
  lowTied: hairdo(/低束发/, (tone, look) => ({
    fringe: 'parted',
    back: nape(tone),
    beside:
      tress(
        'M108 190 C104 220 124 236 128 250 C108 280 120 320 112 348 C146 326 150 280 142 248 C138 230 126 216 124 190 Z',
        tone,
        'M134 262 Q134 300 124 326',
      ) + cord('M126 250 L143 246', darker(look), 7),
  })),
  topknot: hairdo(/发髻/, (tone, look) => ({
    fringe: 'parted',
    knot: bun(200, 26, 24, tone),
    back: curtain(tone, 290),
    crest:
      cord('M158 36 H244', look.trim, 3.5) +
      part('M182 54 L184 30 Q200 20 216 30 L218 54 Z', darker(look)) +
      charm(look, 200, 40, 0.8, look.trim),
  })),
} satisfies Record<string, Cut>;
