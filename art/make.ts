import { draw } from './draw';
import { paint } from './paint';

/** The content of a file that is drawn. */
export function make(path: string): Buffer {
  return paint(draw(path));
}
