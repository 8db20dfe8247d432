/*
 * Drives `ServerManager` in a real page against a test server, which `control` tells to push
 * messages, delay a reply or drop the connection. The tests share the one connection that is
 * opened for `uid`, and they check the result through the server clock, later requests and the
 * children of the frame's layers. Their order matters: being kicked off sets `isEnding`, which
 * `ServerManager` never resets, so that test has to stay last.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import { GameConfig } from '#core/base/GameConfig';
import { registerComponents } from '#core/component/registerComponents';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { stage } from '#engine/stage';
import { loadFonts } from '#engine/text/fonts';
import { pb } from '#pb';
import { control, enterAs } from '../../../tests/inPage';
import { ServerManager } from './ServerManager';

const uid = 6601;
const now = () => Math.floor(Date.now() / 1000);

beforeAll(async () => {
  registerComponents();
  await Promise.all([stage.start(document.body), loadFonts()]);
  await setUpFrame();
  await enterAs(uid);
  ServerManager.setup();
});

test('the clock follows the server, even when that jumps', async () => {
  expect(Math.abs(ServerManager.curServerTime - now())).toBeLessThan(2);
  EventManager.event('start_get_server_time');
  const { SvrNowTime } = await net.sendAndWait(new pb.cs_sync_user_online());
  expect(ServerManager.curServerTime).toBe(Math.floor(SvrNowTime / 1000));
  // The pushed time is 100 seconds ahead, but the clock drops fractions. If `SvrNowTime` is 5900,
  // the clock shows 105, and 105 - 5.9 is 99.1, so the next check compares with 99 and not with
  // 100.
  await control('push', { uid, name: 'sync_user_online', fields: { SvrNowTime: SvrNowTime + 100_000 } });
  await vi.waitFor(() => expect(ServerManager.curServerTime - SvrNowTime / 1000).toBeGreaterThan(99));
});

test('a spinner appears while a reply is late', async () => {
  const signs = () => LayerManager.systemLayer.children.length;
  await control('delay', { uid, name: 'get_new_player_guide', ms: 4000 });
  const answer = net.sendAndWait(new pb.cs_get_new_player_guide());
  expect(signs()).toBe(0);
  await vi.waitFor(() => expect(signs()).toBe(1));
  await answer;
  await vi.waitFor(() => expect(signs()).toBe(0));
});

test('a lost connection comes back with the same player', async () => {
  const { token } = await control('session', { uid });
  GlobalConfig.token = token;
  // Without this flag, `enterAgain` returns before it runs the reconnect handlers, and `onReturn`
  // is not called.
  GameConfig.enterGame = true;
  const onReturn = vi.fn();
  ServerManager.onReconnect(onReturn);
  await control('drop', { uid });
  // This can take more than five seconds: if the first attempt to reconnect fails, the next one starts five seconds
  // later.
  await vi.waitFor(() => expect(onReturn).toHaveBeenCalledOnce());
  // The handlers run before `resumeNetState` hides the loading box, so the box can still be there
  // when `onReturn` has been called.
  await vi.waitFor(() => expect(LayerManager.loadingLayer.children).toHaveLength(0));
  await net.sendAndWait(new pb.cs_get_new_player_guide());
  expect(LayerManager.systemLayer.children).toHaveLength(0);
});

test('a player who is kicked off sees one box with the reason, and does not reconnect', async () => {
  await control('push', { uid, name: 'kick_off_user', fields: { desc: '你的账号在另一处登录了' } });
  // `restart` returns early for this second message, because the first one has set `isEnding`.
  await control('push', { uid, name: 'kick_off_user', fields: { desc: '又一次' } });
  await vi.waitFor(() => expect(LayerManager.systemLayer.children).toHaveLength(2));
  const answered = vi.fn();
  void net.sendAndWait(new pb.cs_get_new_player_guide(), true).then(answered);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(answered).not.toHaveBeenCalled();
});
