import { skin } from './skin';
import type { Drawing } from './svg';

/** The drawing that belongs to a path. Whatever no rule knows is taken for a skin, and every skin has a picture. */
export function draw(path: string): Drawing {
  return skin(path);
}
