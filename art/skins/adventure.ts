/*
 * Draws the pictures of an adventure window, partly from shared recipes and partly from shapes
 * placed by hand. The local `drawn` takes a finished body, so those pictures are built once while
 * the module loads and ignore the room they are given. Where a shared recipe has to sit inside a
 * larger picture, `sized` runs it with a full room and `nested` places the result. Pictures with
 * several states are joined by `strip`, whose order of arguments is the order of the states.
 */
import { INK, TONES } from '../colour';
import { captionText } from '../lettering';
import { button, icon, panel, type Recipe, ribbon, round, type SkinBook, strip } from '../recipes';
import { disc, glow, nested, oval, place, rounded, shape, sticker, stroke } from '../svg';

const GOLD = TONES.yellow;
const WOOD = ['#E0A468', '#B87743'];
const WOOD_LINE = '#7F4E2C';

const drawn =
  (width: number, height: number, body: string): Recipe =>
  () => ({ width, height, body });

/**
 * Calls a recipe directly, outside the usual drawing path, so every field of the room is filled in
 * here. Half the height as corner gives fully round ends.
 */
const sized = (recipe: Recipe, width: number, height: number) =>
  recipe({ width, height, corner: height / 2, cell: 0, cells: 1 });

function chest(isOpen: boolean, side: number): Recipe {
  const bands = (y: number, height: number) =>
    [24, 66].map((x) =>
      rounded({ x, y, width: 10, height, radius: 2 }, [GOLD.light, GOLD.base], GOLD.line, 1.6),
    );
  // The closed lid has metal bands and a gloss line; the open one shows a darker inside instead.
  const lid = isOpen
    ? shape('M14 56 L20 22 Q50 12 80 22 L86 56 Z', WOOD, WOOD_LINE) +
      shape('M21 55 L26 29 Q50 22 74 29 L79 55 Z', '#8E5733')
    : shape('M12 56 V46 Q12 24 36 24 H64 Q88 24 88 46 V56 Z', WOOD, WOOD_LINE) +
      bands(25, 31).join('') +
      stroke('M40 32 H58', '#fff', 3, 0.7);
  // The lid goes first because the box, starting at 54, overlaps its lower edge at 56 and hides
  // the seam. The lock is drawn after both.
  const body =
    lid +
    rounded({ x: 12, y: 54, width: 76, height: 36, radius: 6 }, WOOD, WOOD_LINE) +
    bands(54, 36).join('') +
    rounded({ x: 41, y: 48, width: 18, height: 21, radius: 5 }, [GOLD.light, GOLD.base], GOLD.line, 2) +
    disc(50, 58, 3, WOOD_LINE);
  // The chest is drawn once on a 100 by 100 grid and the view scales it, so 84 and 140 need no
  // other coordinates.
  return () => ({ width: side, height: side, view: [0, 0, 100, 100], body: sticker(body, 100, 100) });
}

const light = (x: number, y: number, rx: number, ry: number) => {
  // Centre and radius are fractions of the painted shape, so the same glow fits a circle and a
  // flat oval.
  const fade = glow(
    [
      [0.3, '#FFFBD0'],
      [1, '#FFE873', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  return fade.definition + oval(x, y, rx, ry, fade.url);
};

/**
 * Fifteen wedges 24 degrees apart fill the circle. Each is 11 to either side at a distance of 104,
 * about 12 degrees wide, so beams and gaps are nearly equal.
 */
const rays = Array.from({ length: 15 }, (_, index) =>
  place(shape('M0 0 L-11 -104 Q0 -108 11 -104 Z', ['#FFD84D00', '#FFD84D']), {
    x: 110,
    y: 110,
    rotate: index * 24,
  }),
);

const ticked =
  (emoji: string): Recipe =>
  () => ({
    width: 84,
    height: 84,
    body:
      nested(sized(icon(emoji), 84, 84), 0, 0) +
      disc(68, 64, 13, [TONES.green.light, TONES.green.dark], '#fff', 2.5) +
      stroke('M62 64 l4 5 l8 -9', '#fff', 3.5),
  });

/** A tab that sticks out of a window's left edge. */
const sideTab =
  (emoji: string, text: string, isChosen: boolean): Recipe =>
  () => {
    const tone = isChosen ? GOLD : TONES.cream;
    // A chosen tab reaches 11 further left. Its right end, at 163 or 174, lies beyond the
    // picture's width of 132 and is cut off, leaving a straight edge; icon and text move by only
    // half of the shift.
    const x = isChosen ? 3 : 14;
    const body =
      rounded({ x, y: 3, width: 160, height: 114, radius: 24 }, [tone.light, tone.base], tone.line) +
      nested(sized(icon(emoji), 72, 72), 26 + x / 2, 8) +
      captionText(text, 62 + x / 2, 104, 24, isChosen ? GOLD : TONES.wood);
    return { width: 132, height: 120, body };
  };

/**
 * The two tabs list their states in opposite order on purpose of pairing: the first picture of
 * both strips belongs to the main tab being chosen, the second to the chronicle.
 */
export default {
  tabMain: strip(sideTab('world-map', '主线', true), sideTab('world-map', '主线', false)),
  tabChronicle: strip(sideTab('scroll', '秘闻录', false), sideTab('scroll', '秘闻录', true)),
  heading: ribbon('', 'green'),
  left: round('left', 'yellow'),
  right: round('right', 'yellow'),
  explore: icon('compass', '探索', 'blue'),
  lock: icon('locked'),
  badge: icon('glowing-star'),
  slot: panel('paper'),
  stamp: button('green', 'small', '已通关'),
  fight: icon('crossed-swords'),
  story: strip(icon('closed-book'), ticked('open-book')),
  game: strip(icon('puzzle-piece'), ticked('puzzle-piece')),
  chest: strip(chest(false, 84), chest(true, 84)),
  chestLarge: strip(chest(false, 140), chest(true, 140)),
  claim: drawn(160, 174, nested(sized(button('green', 'small', '领取'), 124, 50), 18, 122)),
  rays: drawn(220, 220, rays.join('') + light(110, 110, 80, 80)),
  baseLight: drawn(170, 100, light(85, 50, 85, 50)),
  ring: drawn(137, 137, disc(68.5, 68.5, 64, 'none', '#FFFFFF', 6)),
  sparkle: drawn(
    26,
    26,
    shape('M13 1 Q15 11 25 13 Q15 15 13 25 Q11 15 1 13 Q11 11 13 1 Z', '#fff', GOLD.base, 1.5),
  ),
  pedestal: drawn(
    108,
    58,
    oval(54, 40, 53, 17, INK, 0.2) +
      shape('M5 24 V34 A49 21 0 0 0 103 34 V24 Z', [GOLD.base, GOLD.dark], GOLD.line, 2) +
      shape('M5 24 A49 21 0 0 0 103 24 A49 21 0 0 0 5 24 Z', ['#FFFDF2', GOLD.light], GOLD.line, 2),
  ),
  pointer: drawn(
    46,
    50,
    sticker(
      shape('M15 6 H31 V22 H40 L23 43 L6 22 H15 Z', [TONES.pink.light, TONES.pink.dark], TONES.pink.line),
      46,
      50,
    ),
  ),
  bubble: drawn(
    104,
    50,
    shape(
      'M20 2 H84 a18 18 0 0 1 0 37 H60 L52 48 L44 39 H20 a18 18 0 0 1 0 -37 Z',
      '#FFFDF6',
      TONES.wood.dark,
      2,
    ),
  ),
  foot: drawn(
    32,
    32,
    [
      [7, 9],
      [18, 23],
    ]
      .map(([x, y]) => oval(x + 5, y, 6, 4.5, INK, 0.5) + oval(x - 4, y, 2.6, 3.4, INK, 0.5))
      .join(''),
  ),
} satisfies SkinBook;
