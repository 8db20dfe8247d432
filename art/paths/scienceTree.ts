import { TONES } from '../colour';
import { plated } from '../compositions';
import type { PathRule } from '../draw';
import { pooled } from '../subjects';

export default [
  [/^res\/itemIcon\/scienceTree\/(\d+)\.png$/, (id) => plated(pooled('badges', +id).emoji, TONES.green, 100)],
] satisfies PathRule[];
