/*
 * Checks the lock text for conditions on the player's level (v1 is 1) and the tree's level (v1 is
 * 3). A level equal to v2 is enough.
 */
import { expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { parseUnlockInfo } from './shopLocks';

test.each([
  { v1: 1, v2: 4, lock: '' },
  { v1: 1, v2: 7, lock: '角色等级达到7' },
  { v1: 3, v2: 2, lock: '' },
  { v1: 3, v2: 3, lock: '精灵树等级3' },
  { v1: 2, v2: 99, lock: '' },
])('at level 4 with a tree of level 2, condition $v1 of $v2 says "$lock"', ({ lock, ...condition }) => {
  vi.spyOn(LocalInfo, 'userLv', 'get').mockReturnValue(4);
  LocalInfo.treeLv = 2;
  expect(parseUnlockInfo(condition)).toBe(lock);
});
