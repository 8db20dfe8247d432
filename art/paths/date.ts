/*
 * Draws the banner of a date from a story scene and the upper half of its role.
 */
import { half } from '../compositions';
import type { PathRule } from '../draw';
import { role } from '../people/cast';
import { storyScene } from '../places/storyScenes';
import { clipped, type Drawing, nested } from '../svg';
import { fieldsOf } from '../tables';

const [WIDTH, HEIGHT] = [416, 124];
const HAPPY = 1;
/** Number of the story scene for each date. */
const PLACES = [2, 3, 112, 7, 9, 108, 206, 8, 1, 11, 105, 106];

/** The role, who waits at the place of the date. */
function banner(dateId: number): Drawing {
  // A date missing from the table gets role 0.
  const roleId = fieldsOf('date', dateId)?.roleId ?? 0;
  // Dates count from 1, and the list starts again after its end: date 13 gives 12 % 12 = 0, thus
  // scene 2.
  const place = storyScene(String(PLACES[(dateId - 1) % PLACES.length]));
  // The height follows from the scene's own proportions, so it is not distorted.
  const view = nested(place, 0, -40, WIDTH, (WIDTH * place.height) / place.width);
  const waiting = nested(half(role(roleId, HAPPY), 352), 6, -6, 140, 160);
  const shape = `<rect width="${WIDTH}" height="${HEIGHT}" rx="20"/>`;
  return { width: WIDTH, height: HEIGHT, body: clipped(view + waiting, shape) };
}

export default [[/^res\/itemUI\/dateScr\/(\d+)\.png$/, (id) => banner(+id)]] satisfies PathRule[];
