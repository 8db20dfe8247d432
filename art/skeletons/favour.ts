import { halo, littleHeart } from '../bonds';
import { TONES } from '../colour';
import { disc, shape } from '../svg';
import { keys } from './clips';
import { SkeletonBuilder, seen, sized } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

const TIDE = 72;
const WAVE = 64;
const BURST = 21;
const BUBBLES = [
  { x: 30, at: 0 },
  { x: 62, at: 14 },
  { x: 46, at: 30 },
];

/** Water with its surface at y 0. It is wide enough to cover a heart while it moves by one wave. */
const water = (colours: string[]) =>
  shape(`M${-WAVE} -3 q16 -7 32 0 ${'t32 0 '.repeat(6)} V90 H${-WAVE} Z`, colours);

/** Content of the heart that shows a role's favour: rosy waves and bubbles, 96 wide. */
export function favourTide(folder: string): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  troupe.addPart(troupe.addPicture(water(['#FFC2D2', '#FFC2D2'])), {
    bone: { y: -2 },
    poses: [{ frame: 0 }, { frame: TIDE, x: -WAVE }],
  });
  troupe.addPart(troupe.addPicture(water(['#FF8FAE', '#F0527F'])), {
    poses: [
      { frame: 0, x: -WAVE },
      { frame: TIDE, x: 0 },
    ],
  });
  const bubble = troupe.addPicture(disc(0, 0, 3, '#FFFFFFAA'));
  for (const { x, at } of BUBBLES) {
    troupe.addPart(bubble, {
      bone: { x },
      poses: [
        { frame: at, y: 56 },
        { frame: at + 40, y: 4 },
      ],
      alphas: seen(at, at + 8, at + 30, at + 40),
    });
  }
  return troupe.build(TIDE);
}

/** Small hearts that leap up when the role likes a gift. */
export function favourBurst(folder: string): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  troupe.addPart(troupe.addPicture(halo(80, '#FFB8CB')), {
    poses: keys(sized(0, 0.4), sized(BURST, 1.4)),
    alphas: seen(0, 3, 8, BURST),
  });
  const hearts = [troupe.addPicture(littleHeart(30)), troupe.addPicture(littleHeart(22, TONES.yellow))];
  for (let index = 0; index < 9; index++) {
    const side = index - 4;
    const top = { x: side * 24, y: -130 + Math.abs(side) * 20 + (index % 2) * 26, rotation: side * 9 };
    troupe.addPart(hearts[index % 2], {
      poses: keys({ ...sized(0, 0.3), ease: 'quadOut' }, { ...sized(BURST, 1.2), ...top }),
      alphas: seen(0, 2, 14, BURST),
    });
  }
  return troupe.build(BURST);
}
