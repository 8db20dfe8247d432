import { SeededRandom } from '#rules/random';
import { TONES } from '../colour';
import { emoji } from '../emoji';
import { part, WOOD } from '../places/wood';
import { disc, oval, stroke } from '../svg';
import { keys } from './clips';
import { SkeletonBuilder, seen } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

const DURATION = 46;
const [FIRST, LAST] = [9, 28];
const COUNT = 16;
const FALL = 11;
/** Where the content leaves the tilted vessel, over the plant. */
const SPOUT = { x: 0, y: -104 };

const can = () =>
  stroke('M-16 8 C-34 6 -42 -8 -52 -20', TONES.pink.line, 14) +
  stroke('M-16 8 C-34 6 -42 -8 -52 -20', TONES.pink.base, 8) +
  stroke('M22 -12 C50 -18 50 24 24 18', TONES.pink.line, 10) +
  stroke('M22 -12 C50 -18 50 24 24 18', TONES.pink.light, 5) +
  part('M-20 -20 H24 L28 24 C28 32 -24 32 -24 24 Z', TONES.pink) +
  part('M-24 -24 H28 V-14 H-24 Z', TONES.pink, TONES.pink.light) +
  part('M-62 -14 L-46 -30 L-42 -24 L-56 -10 Z', TONES.yellow) +
  emoji('cherry-blossom', -12, -8, 28);

const drop = () =>
  part('M0 -12 C8 -2 9 4 7 8 C4 12 -4 12 -7 8 C-9 4 -8 -2 0 -12 Z', TONES.blue, ['#E6F9FF', '#7CC8F2'], 1.8);

const sack = () =>
  part('M-30 -22 C-14 -30 18 -30 30 -20 L34 26 C20 34 -18 34 -34 26 Z', WOOD, ['#F6DFB4', '#E2B87C']) +
  part('M-36 -26 C-44 -14 -42 6 -34 12 L-26 -22 Z', WOOD, ['#FFF3D6', '#F0D2A0']) +
  stroke('M-24 -18 C-20 0 -22 14 -26 24', WOOD.line, 2.4, 0.5) +
  emoji('seedling', -12, -12, 36);

const grain = () =>
  disc(0, 0, 4.2, [TONES.leaf.light, TONES.leaf.base], TONES.leaf.line, 1.4) +
  oval(-1.2, -1.4, 1.4, 1, '#fff');

/** A vessel that comes from the right, pours its content over a plant, and leaves again. */
function pour(folder: string, vessel: string, filling: string): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  const random = new SeededRandom(folder);
  const falling = troupe.addPicture(filling);
  for (let index = 0; index < COUNT; index++) {
    const start = Math.round(FIRST + ((LAST - FIRST) * index) / COUNT);
    const [aside, reach] = [random.between(-9, 9), random.between(-36, 36)];
    troupe.addPart(falling, {
      poses: [
        { frame: 0, x: Math.round(SPOUT.x + aside), y: SPOUT.y },
        { frame: start, x: Math.round(SPOUT.x + aside), y: SPOUT.y, ease: 'quadIn' },
        { frame: start + FALL, x: Math.round(reach), y: Math.round(random.between(-14, 12)) },
      ],
      alphas: seen(start, start + 1, start + FALL - 2, start + FALL + 1),
    });
  }
  troupe.addPart(troupe.addPicture(vessel), {
    poses: keys(
      { frame: 0, x: 96, y: -126 },
      { frame: FIRST, x: 56, y: -114, rotation: -30 },
      { frame: LAST, x: 58, y: -112, rotation: -34 },
      { frame: DURATION, x: 96, y: -130 },
    ),
    alphas: seen(0, 5, DURATION - 8, DURATION),
  });
  return troupe.build(DURATION);
}

export const watering = (folder: string) => pour(folder, can(), drop());
export const fertilising = (folder: string) => pour(folder, sack(), grain());
