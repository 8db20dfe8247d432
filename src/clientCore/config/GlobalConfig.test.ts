import { beforeAll, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as xls from '#core/xls/xls';
import { storage } from '#engine/storage';
import { GlobalConfig } from './GlobalConfig';

beforeAll(async () => {
  await Promise.all((['global', 'friendLevel', 'beautifulLevel'] as const).map(xls.load));
});

test.each([
  [0, 0, 1],
  [4, 1, 5],
  [5, 2, 10],
  [29, 4, 30],
  [30, 5, 0],
])('level %i opens %i places, the next at level %i', (level, open, next) => {
  GlobalConfig.setup();
  vi.spyOn(LocalInfo, 'userLv', 'get').mockReturnValue(level);
  expect([GlobalConfig.maxSolt, GlobalConfig.nextSlotLv]).toEqual([open, next]);
});

test.each([
  [0, 1, 0, 60],
  [60, 2, 0, 120],
  [200, 3, 20, 120],
  [2400, 15, 60, 99999999 - 2340],
])('%i points of love are level %i with %i of %i', (point, lv, currLvPoint, currLvTotalPoint) => {
  expect(GlobalConfig.lovePointInfo(point)).toEqual({ point, lv, currLvPoint, currLvTotalPoint });
});

test.each([
  ['', true],
  ['0', false],
  ['1', true],
])('the stored notice setting "%s" is read as %s', (stored, allowed) => {
  storage.setItem('allowNotice', stored);
  GlobalConfig.setup();
  expect(GlobalConfig.allowNotice).toBe(allowed);
  GlobalConfig.allowNotice = !allowed;
  expect(storage.getItem('allowNotice')).toBe(allowed ? '0' : '1');
});
