/*
 * Makes two skeletons of 24 frames with one picture each. Their timing fits together: the ball
 * stays opaque until frame 12, the frame at which the mark begins to grow.
 */
import type { PoseKey, SlotKey } from '#engine/skeleton/SkeletonData';
import { TONES } from '../colour';
import { captionText } from '../lettering';
import { disc, rounded, stroke } from '../svg';
import { keys } from './clips';
import { SkeletonBuilder, sized } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

const DURATION = 24;

function single(folder: string, body: string, poses: PoseKey[], alphas: SlotKey[]): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  troupe.addPart(troupe.addPicture(body), { poses, alphas });
  return troupe.build(DURATION);
}

/** The bubble round a new piece of clothing, which grows and bursts. */
export function burstingBall(folder: string): SkeletonDrawing {
  const body =
    disc(0, 0, 96, ['#EAF8FECC', '#F5B3C3CC'], '#FFFFFF', 4) +
    stroke('M-66 -34 C-56 -58 -36 -72 -12 -76', '#fff', 9);
  // The ball first shrinks to 0.88 at frame 10, then swells to 1.6. The second key with alpha 1
  // holds back the fading until the swelling has begun.
  return single(folder, body, keys(sized(0, 1), sized(10, 0.88), sized(DURATION, 1.6)), [
    { frame: 0, alpha: 1 },
    { frame: 12, alpha: 1 },
    { frame: DURATION, alpha: 0 },
  ]);
}

/** The "NEW" mark, which jumps in and stays. */
export function newMark(folder: string): SkeletonDrawing {
  const { light, base, line } = TONES.pink;
  const body =
    rounded({ x: -48, y: -22, width: 96, height: 44, radius: 22 }, [light, base], line, 3) +
    captionText('NEW', 0, 10, 28, TONES.pink);
  // Scale 0 at both 0 and 12 keeps the mark hidden for half the time. It then overshoots to 1.3
  // and settles at 1, tilted by 14.
  const pose = keys(
    sized(0, 0),
    sized(12, 0),
    { ...sized(19, 1.3), rotation: 20 },
    { ...sized(DURATION, 1), rotation: 14 },
  );
  return single(folder, body, pose, [{ frame: 0, alpha: 1 }]);
}
