import type { PathRule } from '../draw';
import { likeness } from '../likeness';
import { type Drawing, sticker } from '../svg';

const FRUITS = ['red-apple', 'grapes', 'peach'];
const RARE = 3;

/** One of the three fruits of the family's garden, which must be easy to tell apart. */
function fruit(grade: number): Drawing {
  const shine = grade === RARE ? likeness('sparkles', 56, 4, 38) : '';
  return { width: 100, height: 100, body: sticker(likeness(FRUITS[grade - 1], 9, 8, 82) + shine, 100, 100) };
}

export default [[/^res\/itemIcon\/\w+\/240000([1-3])\.png$/, (grade) => fruit(+grade)]] satisfies PathRule[];
