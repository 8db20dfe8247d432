import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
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

test('before a server has let the player in, only the connection comes back', async () => {
  await cut();
  await expect(isIn()).rejects.toBeDefined();
});

test('whoever is not in the garden yet is let into the server again', async () => {
  GlobalConfig.onlineId = 10001;
  await cut();
  await isIn();
});

test('the time that the server tells unasked sets no heartbeat back', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const onTime = vi.fn();
  net.listen(pb.sc_sync_user_online, onTime, onTime);
  EventManager.event('start_get_server_time');
  await isIn();
  vi.advanceTimersByTime(39000);
  await control('clock', { advance: 0 });
  await isIn();
  expect(onTime).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(1000);
  await isIn();
  expect(onTime).toHaveBeenCalledTimes(3);
  net.unListen(pb.sc_sync_user_online, onTime, onTime);
});

test('a line on which the server has fallen silent is given up, and comes back', async () => {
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

test('a line that is silent while a player waits is given up, and the next one tells that the reply is lost', async () => {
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

test('a connection that breaks while the player is let in again is tried once more', async () => {
  GameConfig.enterGame = true;
  const onReturn = vi.fn();
  ServerManager.onReturn(onReturn);
  await control('delay', { uid, name: 'gateway_player_reconnect', ms: 3000 });
  await control('drop', { uid });
  await new Promise((resolve) => setTimeout(resolve, 1500));
  net.close();
  await vi.waitFor(() => expect(onReturn).toHaveBeenCalledOnce());
  expect(LoadingManager.showSmall.mock.calls.flat()).toContain(RETRY);
  await isIn();
});

test('after three failures, the last of which outlasts a tunnel, only a new start helps', async () => {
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
