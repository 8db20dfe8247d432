import { disc, round } from '../svg';
import { clip } from './clips';
import { cut, type Puppet } from './Puppet';

const DURATION = 96;
const STEP = 8;
const CLOUDS = ['first', 'second', 'third'];
const RISE = { x: 16, y: -58 };

/** What rises from the roof of a workshop that is busy, one cloud after another for ever. */
export function smoke(folder: string): Puppet {
  const path = `${folder}/cloud.png`;
  const body = disc(-9, 4, 10, '#FFFFFF') + disc(9, 5, 9, '#FFFFFF') + disc(1, -4, 12, '#FFFFFF');
  const { drawing, x, y } = cut(body, [0, 0], 1.4);
  const flights = CLOUDS.map((_, index) => flight((index * DURATION) / CLOUDS.length));
  const byName = <Part>(parts: readonly Part[]) =>
    Object.fromEntries(CLOUDS.map((name, index) => [name, parts[index]]));
  return {
    bones: CLOUDS.map((name) => ({ name })),
    slots: CLOUDS.map((name) => ({ name, bone: name })),
    skins: { default: byName(CLOUDS.map(() => ({ path, x, y }))) },
    animations: [
      clip('play', DURATION, byName(flights.map(({ pose }) => pose)), {
        slots: byName(flights.map(({ alpha }) => alpha)),
      }),
    ],
    pictures: { [path]: drawing },
  };
}

/** The way of a cloud that sets out at a frame and is gone when the next one sets out there. */
function flight(start: number) {
  const frames = Array.from({ length: DURATION / STEP + 1 }, (_, index) => index * STEP);
  const way = (frame: number) => ((frame - start + DURATION) % DURATION) / DURATION;
  return {
    pose: frames.map((frame) => ({
      frame,
      x: round(RISE.x * way(frame)),
      y: round(RISE.y * way(frame)),
      scaleX: round(0.25 + way(frame) * 0.75),
      scaleY: round(0.25 + way(frame) * 0.75),
    })),
    alpha: frames.map((frame) => ({ frame, alpha: round(Math.min(way(frame) * 5, 1 - way(frame)) * 0.9) })),
  };
}
