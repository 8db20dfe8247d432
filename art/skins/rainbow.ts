import { emoji } from '../emoji';
import type { Recipe, SkinBook } from '../recipes';
import { disc, sticker, stroke } from '../svg';

const BANDS = ['#FF8F99', '#FFB86B', '#FFE27A', '#A5DE78', '#8FD3F4', '#C3A6F2'];
const BAND = 13;
const PUFFS = [
  [-38, 8, 20],
  [-14, -6, 27],
  [18, -2, 24],
  [40, 10, 17],
  [2, 12, 18],
];

const cloud = (x: number) =>
  PUFFS.map(([dx, dy, radius]) => disc(x + dx, 150 + dy, radius, ['#FFFFFF', '#E3F3FD'])).join('');

const arch: Recipe = () => {
  const bands = BANDS.map((colour, index) => {
    const radius = 142 - index * BAND;
    return stroke(`M${210 - radius} 158 A${radius} ${radius} 0 0 1 ${210 + radius} 158`, colour, BAND + 1);
  });
  const body =
    bands.join('') + cloud(96) + cloud(324) + emoji('sparkles', 22, 50, 46) + emoji('sparkles', 352, 40, 40);
  return { width: 420, height: 190, body: sticker(body, 420, 190) };
};

export default { arch } satisfies SkinBook;
