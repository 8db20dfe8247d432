/*
 * Checks both texts on either side of each change of unit.
 */
import { expect, test } from 'vitest';
import { calculateLetterTime, calculateMailTime } from './times';

const NOW = 1_000_000;

// Parts of a unit are dropped: 86399 seconds are 23 hours, 59 minutes and 59 seconds.
test.each([
  [-5, '0秒前', '已开启'],
  [0, '0秒前', '已开启'],
  [59, '59秒前', '59秒后开启'],
  [60, '1分前', '1分后开启'],
  [3599, '59分前', '59分后开启'],
  [3600, '1小时前', '1小时0分后开启'],
  [86399, '23小时前', '23小时59分后开启'],
  [86400, '1天前', '24小时0分后开启'],
])('%i seconds read as %s behind and %s ahead', (seconds, behind, ahead) => {
  expect(calculateMailTime(NOW - seconds, NOW)).toBe(behind);
  expect(calculateLetterTime(NOW + seconds, NOW)).toBe(ahead);
});
