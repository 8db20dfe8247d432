import { beforeAll, expect, test, vi } from 'vitest';
import { ErrorCode } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { CO_TYPE } from '#rules/collection';
import { ALL_BADGES, CollectManager } from './CollectManager';
import { fillMarkers } from './fillMarkers';

vi.mock('#core/net/net', { spy: true });
const alert = vi.hoisted(() => ({ showReward: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);

beforeAll(() => xls.load('collectAchievement'));

type Badge = [badgeId: number, step: number, rewardStep: number];

async function albumWith(badges: Badge[], rewardId = 0): Promise<CollectManager> {
  const badgeList = badges.map(
    ([badgeId, step, rewardStep]) => new pb.badgeCollect({ badgeId, step, rewardStep }),
  );
  vi.mocked(net.sendAndWait).mockResolvedValue({ badgeList, rewardId });
  const album = new CollectManager();
  await album.reqInfo(CO_TYPE.BADGE);
  return album;
}

const finished = (): Badge[] =>
  xls
    .get('collectAchievement')
    .getValues()
    .map(({ achievementId, achievementNeeds }) => [achievementId, 1e7, achievementNeeds.at(-1)!]);

test('badges with a reward come first and complete ones last; party badges are hidden, but their points count', async () => {
  const album = await albumWith([
    [1, 7, 6],
    [2, 99, 80],
    [3, 9, 0],
    [7, 30, 30],
    [24, 2, 0],
    [99, 1, 0],
  ]);
  const shown = album
    .getBadgeListBytype(ALL_BADGES)
    .map(({ id, progress }) => `${id}: ${progress.now}/${progress.total}`);
  expect(shown).toEqual(['24: 2/2', '3: 3/3', '1: 7/10', '2: 80/80']);
  expect(album.getCollectProgress(CO_TYPE.BADGE).now).toBe(10 + 80 + 15);
});

test.each([
  { claimed: 0, now: 120, total: 120, haveRwd: true },
  { claimed: 14, now: 1700, total: 1700, haveRwd: true },
  { claimed: 15, now: 1700, total: 1700, haveRwd: false },
])(
  'with all points and $claimed chests claimed, another can be claimed: $haveRwd',
  async ({ claimed, ...progress }) => {
    const album = await albumWith(finished(), claimed);
    expect(album.getCollectProgress(CO_TYPE.BADGE)).toEqual(progress);
  },
);

test('the reward of a badge counts as claimed although the reply was lost', async () => {
  const album = await albumWith([[1, 7, 6]]);
  vi.mocked(net.sendAndWait).mockRejectedValueOnce(ErrorCode.OUT_TIME);
  const badgeList = [new pb.badgeCollect({ badgeId: 1, step: 10, rewardStep: 10 })];
  vi.mocked(net.sendAndWait).mockResolvedValue({ badgeList, rewardId: 0, points: [] });
  await album.getBadgeReward(1);
  expect(album.getBadgeListBytype(ALL_BADGES)[0].srvData.rewardStep).toBe(10);
});

test('markers are replaced with their values, and markers inside a value stay as text', () => {
  const pieces = fillMarkers('#name#有#count#朵#constructor#', '{"name": "#count#", "count": 0}');
  expect(pieces.map(({ text }) => text).join('')).toBe('#count#有0朵#constructor#');
  expect(pieces.filter(({ isValue }) => isValue)).toHaveLength(2);
});
