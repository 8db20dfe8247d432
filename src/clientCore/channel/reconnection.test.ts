import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { GameConfig } from '#core/base/GameConfig';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { control, enterAs } from '../../../tests/inPage';
import { ServerManager } from './ServerManager';

const alert = vi.hoisted(() => ({ showFWords: vi.fn(), showRestart: vi.fn() }));
const LoadingManager = vi.hoisted(() => ({ showSmall: vi.fn(), hideSmall: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);
vi.mock('#clientCore/frame/LoadingManager', () => ({ LoadingManager }));

const uid = 6650;
const RETRY = '网络断开，正在尝试第1次重新连接';

beforeAll(async () => {
  await enterAs(uid);
  ServerManager.setup();
  GlobalConfig.token = (await control('session', { uid })).token;
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  LoadingManager.showSmall.mockClear();
});

/** Closes the connection, and waits until it has returned and the spinner is hidden. */
async function cut(): Promise<void> {
  LoadingManager.hideSmall.mockClear();
  net.close();
  await vi.waitFor(() => expect(LoadingManager.hideSmall).toHaveBeenCalled());
}
const isIn = () => net.sendAndWait(new pb.cs_get_new_player_guide(), true);

test('before the player has entered a server, only the connection is restored', async () => {
  await cut();
  await expect(isIn()).rejects.toBeDefined();
});

test('a player who has entered a server, but not the garden, enters it again, and reloads the data on arrival', async () => {
  GlobalConfig.onlineId = 10001;
  const reload = vi.fn();
  ServerManager.onReconnect(reload);
  const returnHome = vi.spyOn(ServerManager, 'returnHome');
  await cut();
  await isIn();
  expect(reload).not.toHaveBeenCalled();
  LoadingManager.hideSmall.mockClear();
  EventManager.event('start_get_server_time');
  await vi.waitFor(() => expect(LoadingManager.hideSmall).toHaveBeenCalled());
  expect(reload).toHaveBeenCalledOnce();
  expect(returnHome).toHaveBeenCalledOnce();
  await isIn();
});

test('a time message that was not requested does not delay the next heartbeat', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const onTime = vi.fn();
  net.listen(pb.sc_sync_user_online, onTime, onTime);
  EventManager.event('start_get_server_time');
  await isIn();
  vi.advanceTimersByTime(39000);
  await control('push', { uid, name: 'sync_user_online', fields: { SvrNowTime: Date.now() } });
  await isIn();
  expect(onTime).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(1000);
  await isIn();
  expect(onTime).toHaveBeenCalledTimes(3);
  net.unListen(pb.sc_sync_user_online, onTime, onTime);
});

test('a connection without replies to heartbeats is closed and restored', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await control('mute', { uid, name: 'sync_user_online' });
  EventManager.event('start_get_server_time');
  await isIn();
  await control('mute', { uid, name: 'sync_user_online' });
  vi.advanceTimersByTime(40000);
  await isIn();
  LoadingManager.hideSmall.mockClear();
  vi.advanceTimersByTime(40000);
  expect(LoadingManager.showSmall).toHaveBeenCalledWith('失去网络，正在重新连接');
  vi.useRealTimers();
  await vi.waitFor(() => expect(LoadingManager.hideSmall).toHaveBeenCalled());
  await isIn();
});

test('a connection without a reply to a request is closed, and the request is rejected after the reconnect', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  for (const name of ['get_new_player_guide', 'sync_user_online']) await control('mute', { uid, name });
  const answer = isIn().catch(() => 'lost');
  LoadingManager.hideSmall.mockClear();
  await vi.advanceTimersByTimeAsync(20000);
  expect(LoadingManager.showSmall).toHaveBeenCalledWith('失去网络，正在重新连接');
  vi.useRealTimers();
  await vi.waitFor(() => expect(LoadingManager.hideSmall).toHaveBeenCalled());
  expect(await answer).toBe('lost');
});

test('if a connection breaks while the player enters again, there is another attempt', async () => {
  GameConfig.enterGame = true;
  const onReturn = vi.fn();
  ServerManager.onReconnect(onReturn);
  await control('delay', { uid, name: 'gateway_player_reconnect', ms: 3000 });
  await control('drop', { uid });
  await new Promise((resolve) => setTimeout(resolve, 1500));
  net.close();
  await vi.waitFor(() => expect(onReturn).toHaveBeenCalledOnce());
  expect(LoadingManager.showSmall.mock.calls.flat()).toContain(RETRY);
  await isIn();
});

test('after three failed attempts, the last with a longer timeout, the player must reload the game', async () => {
  const attempts = vi.fn();
  vi.stubGlobal(
    'WebSocket',
    class {
      static readonly CONNECTING = 0;
      constructor() {
        attempts();
        if (attempts.mock.calls.length < 3) queueMicrotask(() => (this as any).onerror({}));
      }
      close(): void {}
    },
  );
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  void ServerManager.onSocketClose();
  await vi.advanceTimersByTimeAsync(74999);
  expect(alert.showRestart).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(alert.showRestart).toHaveBeenCalledWith('连接服务器超时，请检查您的网络状况');
  expect(attempts).toHaveBeenCalledTimes(3);
});
