/*
 * Draws single figures and scenes for the role wiki. The big and the small scene of an id share
 * their place and name through `placeOf`; only the big one adds the roles.
 */
import { figure, view } from '../compositions';
import type { PathRule } from '../draw';
import { role } from '../people/cast';
import { nested } from '../svg';
import { fieldsOf } from '../tables';

const [WIDTH, HEIGHT] = [1624, 750];
const [FIGURE_WIDTH, FIGURE_HEIGHT] = [400, 600];

/**
 * Odd ids get the night, even ids the garden.
 */
const placeOf = (id: string, width: number, height: number, more = '') =>
  view(+id % 2 ? 'night' : 'garden', `wiki${id}`, width, height, more);

/** All roles of an illustration, side by side. */
function company(id: string): string {
  const ids = fieldsOf('illustrationBase', +id)?.awakeID ?? [];
  // Three roles take 1200 of 1624 px, so the row starts at 212. Four still fit; with five the
  // start is negative.
  const left = (WIDTH - ids.length * FIGURE_WIDTH) / 2;
  return ids
    .map((each, index) =>
      nested(figure(role(each)), left + index * FIGURE_WIDTH, 0, FIGURE_WIDTH, FIGURE_HEIGHT),
    )
    .join('');
}

export default [
  [/^res\/roleWiki\/role\/(\d+)\.png$/, (id) => figure(role(+id))],
  [/^res\/roleWiki\/big\/(\d+)\.png$/, (id) => placeOf(id, WIDTH, HEIGHT, company(id))],
  [/^res\/roleWiki\/small\/(\d+)\.png$/, (id) => placeOf(id, 900, 480)],
] satisfies PathRule[];
