/*
 * Checks when `PotionFeed` sends a request and for how many potions, with fake timers in place of
 * real holds. The spies in `beforeEach` replace the role data, the bag and the feeding request,
 * which records its arguments in `sent` and stays open until a test calls `reply`. That lets a
 * test act while a request is pending.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import * as xls from '#core/xls/xls';
import { PotionFeed } from './PotionFeed';

const [ROLE, OTHER_ROLE] = [1410001, 1410002];
const POTION = 1500001;
const PLAYER_LEVEL = 12;

let feed: PotionFeed;
let inBag: number;
let sent: [roleId: number, count: number][];
/** Answers the pending request. */
let reply: () => Promise<unknown>;

/** Gives every role the level `lv`. Each level needs 400 experience, which is the value of one potion. */
function rolesAt(lv: number): void {
  vi.spyOn(RoleManager.instance, 'getRoleById').mockReturnValue({ lv, exp: lv * 400 } as RoleInfo);
  const levelAt = (exp: number) => ({ lv: exp / 400, currExp: 0, nextLvNeed: 400, expPercent: 0 });
  vi.spyOn(RoleInfo, 'parseLvInfoByExp').mockImplementation(levelAt);
}

beforeAll(() => xls.load('itemBag'));
beforeEach(() => {
  vi.useFakeTimers();
  inBag = 50;
  sent = [];
  rolesAt(1);
  vi.spyOn(LocalInfo, 'userLv', 'get').mockReturnValue(PLAYER_LEVEL);
  vi.spyOn(ItemsInfo, 'getItemNum').mockImplementation(() => inBag);
  vi.spyOn(RoleManager.instance, 'upgrageLv').mockImplementation((roleId, _potion, count) => {
    sent.push([roleId, count]);
    return new Promise((resolve) => {
      reply = () => {
        resolve();
        // Advancing by 0 ms lets the code that awaits the request run before the test goes on.
        return vi.advanceTimersByTimeAsync(0);
      };
    });
  });
  feed = new PotionFeed({ onCounted() {}, onFed() {} });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// The first potion counts at once and the next after a further second, so 999 ms gives 1 and 1200
// ms gives 2. Nothing is sent before the release.
test.each([
  [0, 1],
  [999, 1],
  [1200, 2],
])('a release after %i ms feeds %i', (time, count) => {
  feed.start(ROLE, POTION);
  vi.advanceTimersByTime(time);
  expect(sent).toEqual([]);
  feed.end();
  expect(sent).toEqual([[ROLE, count]]);
});

// Three potions count at 0, 1000 and 2000 ms, and then the bag has no more. From level 10, the
// second potion at 1000 ms reaches level 12, the player's own. The later `end` must not send them
// again.
test.each([
  { stop: 'the last potion', bag: 3, level: 1, time: 2000, count: 3 },
  { stop: "the player's level", bag: 50, level: 10, time: 1000, count: 2 },
])('a hold ends at $stop, and feeds only once', async ({ bag, level, time, count }) => {
  inBag = bag;
  rolesAt(level);
  feed.start(ROLE, POTION);
  vi.advanceTimersByTime(time - 1);
  expect(sent).toEqual([]);
  vi.advanceTimersByTime(1);
  await reply();
  feed.end();
  expect(sent).toEqual([[ROLE, count]]);
});

test('taps during a request are fed after it, each to its own role, and holds count only one', async () => {
  const tap = (role: number, time = 0) => {
    feed.start(role, POTION);
    vi.advanceTimersByTime(time);
    feed.end();
  };
  tap(ROLE);
  tap(ROLE);
  // Held long enough for two potions, yet it counts one because a request is pending. The tap
  // after it joins the waiting one for the same role.
  tap(OTHER_ROLE, 1500);
  tap(ROLE);
  expect(sent).toHaveLength(1);
  for (let request = 0; request < 3; request++) await reply();
  vi.advanceTimersByTime(60_000);
  expect(sent).toEqual([
    [ROLE, 1],
    [ROLE, 2],
    [OTHER_ROLE, 1],
  ]);
});

test('two potions held down at the same time are both fed', async () => {
  const other = POTION + 1;
  for (const potion of [POTION, other]) feed.start(ROLE, potion);
  for (const potion of [POTION, other]) feed.end(potion);
  await reply();
  // `sent` does not record the potion, so the two equal entries stand for the two potions.
  expect(sent).toEqual([
    [ROLE, 1],
    [ROLE, 1],
  ]);
});
