import { disc, place, stroke } from '../svg';

const BANDS = ['#FF8F99', '#FFB86B', '#FFE27A', '#A5DE78', '#8FD3F4', '#C3A6F2'];
const BAND = 13;
const PUFFS = [
  [-38, 8, 20],
  [-14, -6, 27],
  [18, -2, 24],
  [40, 10, 17],
  [2, 12, 18],
];

/** Width of the icon's outlines. They are thick, since the icon is shown small. */
const LINE = 9;

const arc = (band: number, colour: string, width: number) => {
  const radius = 142 - band * BAND;
  return stroke(`M${210 - radius} 158 A${radius} ${radius} 0 0 1 ${210 + radius} 158`, colour, width);
};

const cloud = (x: number) =>
  PUFFS.map(([dx, dy, radius]) => disc(x + dx, 150 + dy, radius, ['#FFFFFF', '#E3F3FD'])).join('');

/** A rainbow between two clouds, 420 wide and 190 high. */
export const rainbow = () =>
  BANDS.map((colour, index) => arc(index, colour, BAND + 1)).join('') + cloud(96) + cloud(324);

/** The rainbow with outlines, at the lower edge of a square. */
export const rainbowIn = (side: number) => {
  const scale = side / 360;
  const rims = arc(0, '#C9566B', BAND + 2 * LINE) + arc(BANDS.length - 1, '#7C5FB8', BAND + 2 * LINE);
  const shadows = [96, 324].flatMap((x) =>
    PUFFS.map(([dx, dy, radius]) => disc(x + dx, 150 + dy, radius + LINE * 0.8, '#7FAECD')),
  );
  return place(rims + shadows.join('') + rainbow(), {
    x: side / 2 - 210 * scale,
    y: side - 182 * scale,
    scale,
  });
};
