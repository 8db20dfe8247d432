/*
 * Checks that timers and saved data withstand a machine clock that runs ahead and is then set
 * right. Faked dates and timeouts let a test jump a year at once. The first two tests drive a
 * world's clock directly, one of them through a failing transaction. The last one asks a running
 * server through a client, and its order matters: what was saved under the wrong date is read
 * again under the right one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TestClient } from '../../tests/TestClient';
import { home } from '../gardens/homeData';
import { playedToday } from '../playTime';
import { GameServer } from './GameServer';
import { World } from './World';

const YEAR = 365 * 86400 * 1000;

// `performance.now`, by which `Clock` limits a run of due timers, stays real.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] }));
afterEach(() => void vi.useRealTimers());

test("repeated timers go on when the machine's clock is set back", () => {
  const rightTime = Date.now();
  vi.setSystemTime(rightTime + YEAR);
  const { clock } = new World();
  const ring = vi.fn();
  clock.every(60, ring);
  vi.advanceTimersByTime(60_000);
  // The waiting timers were set by the wrong date. Unless `Clock` moves them back by the same
  // jump, none falls due in the next three minutes.
  vi.setSystemTime(rightTime);
  vi.advanceTimersByTime(180_000);
  expect(ring.mock.calls.length).toBeGreaterThan(2);
  clock.stop();
});

test('a timer replaces the earlier one with its subject, unless the transaction that sets it fails', () => {
  const world = new World();
  const rung: string[] = [];
  const set = (seconds: number, name: string) =>
    world.clock.after(seconds, () => rung.push(name), 'the guests');
  set(5, 'first');
  set(20, 'last');
  // Setting `undone` cancels `last`, so the rollback must both remove the new timer and put the
  // old one back.
  const fail = () => {
    set(1, 'undone');
    throw new Error();
  };
  expect(() => world.runTransaction(fail)).toThrow();
  // Passes 1, 5 and 20 seconds alike, so a timer wrongly left over would show up in `rung`.
  world.clock.advance(60);
  expect(rung).toEqual(['last']);
  world.clock.stop();
});

test("after the machine's clock was a year ahead, no player has to wait longer or has lost data", async () => {
  const rightTime = Date.now();
  vi.setSystemTime(rightTime + YEAR);
  const server = await GameServer.start({ control: true });
  const { world } = server;
  const player = world.playerOrNew(5001);
  for (const { advanced } of server.features) advanced?.(world, player);
  const client = await TestClient.enter(server.port, world.sessions.open(player.uid));
  const say = () => client.ask('send_chat_msg', { msg: { chatType: 2, special: 0, content: '你好' } });
  const feed = () => client.ask('flower_baby_interaction', { type: 1 });
  const waits = async () => {
    const { order } = await client.get('get_user_order_info');
    const { excesstime } = await client.get('get_spirit_tree_info');
    return Math.max(excesstime, ...order.map(({ refreshInterval }) => refreshInterval));
  };
  const longest = await waits();
  await Promise.all([say(), feed()]);

  vi.setSystemTime(rightTime);
  expect(await waits()).toBeLessThanOrEqual(longest);
  // A refusal has `ret` -1, which a waiting time saved a year ahead would cause here.
  expect((await Promise.all([say(), feed()])).map(({ head }) => head.ret)).toEqual([0, 0]);
  await client.get('enter_map', { type: 1, mapId: 1, mapData: String(player.uid) });
  const begun = home(player).items.map(({ flower, workshop }) => (flower ?? workshop)?.beginTime ?? 0);
  const { sInfo } = await client.get('get_spirit_info');
  const { baseInfo } = await client.get('get_user_info');
  const { lastMsgs } = await client.get('get_chat_info', { chatType: 2 });
  const noted = [
    ...[...begun, baseInfo!.regtime],
    ...sInfo.map(({ updateTime }) => updateTime),
    ...lastMsgs.map(({ sendTime }) => sendTime),
  ];
  // One time left in the future is enough to raise the maximum above the clock.
  expect(Math.max(...noted)).toBeLessThanOrEqual(world.clock.now);
  await client.get('sync_user_online');
  vi.setSystemTime(rightTime + 60_000);
  expect(playedToday(world, player)).toBeGreaterThan(0);

  await client.get('user_sign_in');
  world.emitAction(player, 'pay', 0, 30);
  const kept = async () => [
    (await client.get('get_mail_info')).mailInfo.length,
    (await client.get('get_sign_in_reward_status')).hasSignedDays,
    (await client.get('get_activity_gift_bag_info')).accumulatePayCnt,
  ];
  const before = await kept();
  // With a zero among them, the comparison with zeros below would prove less.
  expect(Math.min(...before)).toBeGreaterThan(0);
  vi.setSystemTime(rightTime + 2 * YEAR);
  expect(await kept()).toEqual([0, 0, 0]);
  vi.setSystemTime(rightTime);
  // Reading at the later date may hide these entries but must not delete them.
  expect(await kept()).toEqual(before);
  await server.stop();
});
