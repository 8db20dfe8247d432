/*
 * Draws a crown on a sky, midway across the 700 px width.
 */
import { view } from '../compositions';
import type { PathRule } from '../draw';
import { emoji } from '../emoji';

export default [
  [/^res\/vipAds\/(.+)\.png$/, (name) => view('sky', name, 700, 380, emoji('crown', 275, 110, 150))],
] satisfies PathRule[];
