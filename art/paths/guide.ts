/*
 * Draws the guide's pointing hand from an emoji that fills a 100 by 100 view.
 */
import type { PathRule } from '../draw';
import { iconOf } from '../emblems';
import { emoji } from '../emoji';

export default [
  [
    /^res\/animate\/guide\/hand\.png$/,
    () => iconOf({ body: emoji('backhand-index-pointing-up', 0, 0, 100), view: [0, 0, 100, 100] }, 90),
  ],
] satisfies PathRule[];
