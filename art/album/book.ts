// The open album, and the sheets in it.
import { SeededRandom } from '#rules/random';
import { TONES } from '../colour';
import { captionText } from '../lettering';
import { likeness } from '../likeness';
import { type Drawing, disc, oval, rounded, shape, stroke } from '../svg';

const [WIDTH, HEIGHT] = [1624, 750];
/**
 * Width of a stripe on the cloth. Stripes start 2 * 58 = 116 apart, so the gaps are as wide as the
 * stripes.
 */
const CHECK = 58;
const RINGS = 9;

const times = (count: number, each: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => each(index)).join('');

/** A ring binder, open on a checked tablecloth. The stage is its middle 1334. */
export function book(): Drawing {
  const stripe = (x: number, y: number, width: number, height: number) =>
    rounded({ x, y, width, height, radius: 0 }, '#FFFFFF', undefined, 0, 0.28);
  // The white stripes are mostly transparent, so the squares where a column crosses a row come out
  // lightest. Seven rows are enough: the last one starts at 6 * 116 = 696 and ends at 754, just
  // past the height of 750.
  const cloth =
    rounded({ x: 0, y: 0, width: WIDTH, height: HEIGHT, radius: 0 }, ['#CDEBB0', '#B3DD93']) +
    times(14, (index) => stripe(index * 2 * CHECK + CHECK / 2, 0, CHECK, HEIGHT)) +
    times(7, (index) => stripe(0, index * 2 * CHECK, WIDTH, CHECK));
  const cover = { x: 177, y: 84, width: 1276, height: 654, radius: 34 };
  const sheet = { x: 195, y: 100, width: 1236, height: 620, radius: 20 };
  // The wire runs from a hole in the sheet, at x 219, over the edge of the cover at 177. A narrow
  // light stroke on a wide dark one gives it an outline. The nine rings lie between y 146 and 146
  // + 8 * 66 = 674, within the sheet.
  const ring = (index: number) => {
    const y = 146 + index * 66;
    const wire = `M219 ${y} C204 ${y - 16} 166 ${y - 14} 166 ${y + 3}`;
    return (
      disc(219, y, 8, '#D9B382') + stroke(wire, TONES.yellow.line, 11) + stroke(wire, TONES.yellow.light, 6)
    );
  };
  // Later parts hide earlier ones. The cover therefore follows its shadow, and a second sheet,
  // shifted by 7 and 6, shows only as a rim under the upper one.
  const body =
    cloth +
    rounded({ ...cover, y: cover.y + 7 }, '#44802C', undefined, 0, 0.25) +
    rounded(cover, [TONES.wood.light, TONES.wood.dark], TONES.wood.line, 3) +
    rounded({ ...sheet, x: sheet.x + 7, y: sheet.y + 6 }, '#F6E3BE', TONES.wood.line, 1.5) +
    rounded(sheet, '#FFF9EA', TONES.wood.line, 2) +
    times(RINGS, ring) +
    likeness('cherry-blossom', 44, 560, 84) +
    likeness('leaf-fluttering-in-wind', 30, 220, 70) +
    likeness('four-leaf-clover', 1504, 170, 72) +
    likeness('tulip', 1496, 540, 96);
  return { width: WIDTH, height: HEIGHT, body };
}

/** Background of the weekly report: an evening sky that ends in a meadow. It is three times as high as its window. */
export function reportSheet(): Drawing {
  const [width, third] = [1006, 563];
  const height = 3 * third;
  // A fixed seed keeps the stars in the same places whenever the sheet is drawn.
  const random = new SeededRandom('weekly report');
  const stars = times(110, () =>
    oval(20 + random.next() * (width - 40), 20 + random.next() * (height - 200), 2, 2, '#FFFFFF', 0.45),
  );
  const foot = height - 4;
  const hill = `M4 ${foot - 70} Q260 ${foot - 120} 520 ${foot - 70} T${width - 4} ${foot - 80} V${foot - 24} Q${width - 4} ${foot} ${width - 28} ${foot} H28 Q4 ${foot} 4 ${foot - 24}Z`;
  // One pair for each third of the height, so something is in sight wherever the window stands.
  const things = [
    ['crescent-moon', 'seedling'],
    ['butterfly', 'basket'],
    ['wrapped-gift', 'cherry-blossom'],
  ].map(
    ([upper, lower], index) =>
      likeness(upper, 860, index * third + 30, 90) + likeness(lower, 50, index * third + 420, 100),
  );
  const body =
    rounded(
      { x: 2, y: 2, width: width - 4, height: height - 4, radius: 26 },
      ['#4E5BA6', '#6C5CAE', '#A5619F'],
      '#3B4380',
      3,
    ) +
    stars +
    shape(hill, [TONES.leaf.base, TONES.leaf.dark]) +
    things.join('') +
    captionText('上周的花园', width / 2, 76, 40, TONES.purple);
  return { width, height, body };
}
