/*
 * Assembles a light effect as a skeleton with a single clip of 118 frames. Parts go into one
 * `SkeletonBuilder` from back to front: rays, wreath, two rings of petals, halo and sparks, so
 * moving a block also changes what covers what. Timing hangs on `START`, `BLOOM` and `END`, and a
 * change to one of them must keep the key frames of a part in rising order.
 */
import { halo, rays } from '../bonds';
import { TONES, type Tone } from '../colour';
import { disc, place, shape, stroke } from '../svg';
import { keys } from './clips';
import { SkeletonBuilder, seen, sized } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

/** Frames at which the role begins to fade, the bud round it bursts, and the clip ends. */
const [START, BLOOM, END] = [14, 66, 118];
const PETALS = 10;
const SPARKS = 18;

const around = (count: number, body: string) =>
  Array.from({ length: count }, (_, index) => place(body, { rotate: (index * 360) / count })).join('');

/**
 * Dividing by `length` cancels the final scale: 200 / 230 * 230 / 120 is about 1.67, as it is for
 * any other length.
 */
const petal = (length: number, { light, base, line }: Tone) =>
  place(
    shape('M0 0 C-46 -36 -34 -92 0 -120 C34 -92 46 -36 0 0 Z', ['#FFFFFF', light, base], line, 200 / length) +
      stroke('M0 -14 V-74', '#FFFFFF', 240 / length, 0.7),
    { scale: length / 120 },
  );

/**
 * Twenty petals stand 18 degrees apart, so turning the dots by 9 puts them in the gaps.
 */
const wreath =
  disc(0, 0, 300, 'none', '#FFE99A', 5) +
  disc(0, 0, 250, 'none', '#FFF8D8', 2.5) +
  around(20, place(petal(36, TONES.yellow), { y: -257 })) +
  place(around(20, disc(0, -275, 5, '#FFFFFF')), { rotate: 9 });

const STAR = 'M0 -20 C3 -5 5 -3 20 0 C5 3 3 5 0 20 C-3 5 -5 3 -20 0 C-5 -3 -3 -5 0 -20 Z';

/** A wreath of light turns, a flower closes round the role, and opens on the awakened form. */
export function awakening(folder: string): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  troupe.addPart(troupe.addPicture(rays(260)), {
    poses: [sized(BLOOM, 1.6), { ...sized(END, 2.8), rotation: 30 }],
    alphas: seen(BLOOM - 2, BLOOM + 3, END - 24, END),
  });
  troupe.addPart(troupe.addPicture(wreath), {
    poses: keys(
      sized(0, 0.1),
      { ...sized(START + 6, 1.1), rotation: 50 },
      { ...sized(BLOOM, 0.8), rotation: 190, ease: 'quadOut' },
      { ...sized(END - 16, 2.2), rotation: 230 },
    ),
    alphas: seen(0, 8, BLOOM + 8, END - 16),
  });
  const flower = troupe.addBone({ poses: keys({ frame: START }, { frame: END, rotation: 200 }) });
  for (const [ring, tone] of [TONES.pink, TONES.yellow].entries()) {
    const costume = troupe.addPicture(petal(230 - ring * 90, tone));
    for (let index = 0; index < PETALS; index++) {
      // The fixed turn sits on a bone of its own, so that the petal's `y` runs along its radius
      // while the petal itself rotates. The second ring is offset by half a step, 18 degrees.
      const parent = troupe.addBone({
        bone: { parent: flower, rotation: ((index + ring / 2) * 360) / PETALS },
      });
      // The last petal of the second ring arrives at 14 + 18 + 8 = 40, still before its next key
      // at 58.
      const arrives = START + index * 2 + ring * 8;
      troupe.addPart(costume, {
        bone: { parent },
        poses: keys(
          { ...sized(arrives, 0.3), y: -420, rotation: 80 },
          sized(BLOOM - 8, 1),
          { ...sized(BLOOM, 0.86), ease: 'quadOut' },
          { ...sized(END - 10, 0.5), y: -640 + ring * 160, rotation: -50 },
        ),
        alphas: seen(arrives, arrives + 8, BLOOM + 16, END - 10),
      });
    }
  }
  troupe.addPart(troupe.addPicture(halo(120)), {
    poses: keys(sized(0, 0.4), sized(BLOOM - 10, 1.1), sized(BLOOM + 4, 4)),
    alphas: seen(0, START, BLOOM + 2, BLOOM + 16),
  });
  const star = troupe.addPicture(shape(STAR, ['#FFFFFF', '#FFEFA0'], '#F2BE4A', 1.4));
  for (let index = 0; index < SPARKS; index++) {
    const parent = troupe.addBone({ bone: { rotation: (index * 360) / SPARKS } });
    // Two sizes and three distances (260, 380, 500) repeat after six sparks.
    const far = { ...sized(END, 0.6 + (index % 2) * 0.6), y: -260 - (index % 3) * 120, rotation: 180 };
    troupe.addPart(star, {
      bone: { parent },
      poses: keys({ ...sized(BLOOM, 0.3), ease: 'quadOut' }, far),
      alphas: seen(BLOOM, BLOOM + 4, END - 14, END),
    });
  }
  return troupe.build(END, [
    { frame: START, name: 'start' },
    { frame: BLOOM, name: 'bloom' },
  ]);
}
