/*
 * Checks how requests, replies and notices behave when replies are late, lost, refused or out of
 * order, and when connections drop or are replaced. The first group talks to a running game
 * server, whose behaviour `control` changes. The second replaces `WebSocket` with a fake that
 * records what is sent and lets the test deliver frames. Both work on the one `net` module, so
 * `net.init` runs and `shown` and `closings` are reset before a group connects. These two collect
 * the reported errors and lost connections.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { pb } from '#pb';
import { encodeFrame, type FrameHead, readFrames } from '#proto/frame';
import { ENTRANCES } from '#rules/serverStatus';
import { control } from '../../../tests/inPage';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import { ErrorCode, type RequestError } from './ErrorCode';
import { askWithRetry } from './lostReply';
import * as net from './net';
import { pendingSettled } from './pendingWork';

/**
 * The caller under which listeners are registered, so that `offAllCaller` can remove them together
 * after a test.
 */
const owner = {};
const bodyOf = (message: any): Uint8Array => message.$type.encode(message).finish();
/**
 * Errors announced through `ERROR_CODE`. Failures of silent requests and timeouts must not appear
 * here.
 */
const shown: RequestError[] = [];
let closings = 0;

beforeEach(() => {
  shown.length = 0;
  closings = 0;
  net.init();
  EventManager.on(globalEvent.ERROR_CODE, owner, (error: RequestError) => shown.push(error));
  EventManager.on(globalEvent.CONNECT_CLOSE, owner, () => closings++);
});
afterEach(() => {
  EventManager.offAllCaller(owner);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('with the game server', () => {
  const uid = 4101;
  // Each new connection has to be entered again with a session token, so tests that reconnect call
  // this too.
  const enter = async () => {
    const { token } = await control('session', { uid });
    await net.sendAndWait(new pb.cs_gateway_enter_server({ token, onlineId: ENTRANCES[0] }));
  };

  beforeEach(async () => {
    await net.connect(`${location.origin.replace('http', 'ws')}/game`, uid);
    await enter();
  });

  test('each request gets its own reply, error or timeout', async () => {
    const error = { id: 1234, desc: '不行' };
    expect((await net.sendAndWait(new pb.cs_sync_user_online())).SvrNowTime).toBeGreaterThan(1e9);
    await control('fail', { uid, name: 'sync_user_online', ...error });
    await expect(net.sendAndWait(new pb.cs_sync_user_online())).rejects.toEqual(error);
    expect(shown).toEqual([error]);
    // The same failure is set up again for a silent request, which has to reject with the error
    // but add nothing to `shown`.
    await control('fail', { uid, name: 'sync_user_online', ...error });
    await expect(net.sendAndWait(new pb.cs_sync_user_online(), true)).rejects.toEqual(error);
    await control('mute', { uid, name: 'sync_user_online' });
    // `toBe` demands the shared `OUT_TIME` object itself, because `orDone` recognizes a lost reply
    // by identity.
    await expect(net.sendAndWait(new pb.cs_sync_user_online(), false, 50)).rejects.toBe(ErrorCode.OUT_TIME);
    expect(shown).toHaveLength(1);
  });

  test('an early request answers the next equal one, but none after the start', async () => {
    const values = (id: number) => new pb.cs_get_client_common_data({ ids: [id] });
    const set = (value: number) =>
      net.sendAndWait(new pb.cs_set_client_common_data({ datas: [new pb.CommonData({ id: 7, value })] }));
    const read = async () => (await net.sendAndWait(values(7))).datas[0].value;
    await set(1);
    // Both requests leave while the stored value is still 1, so the early reply for 7 says 1
    // although `set(2)` follows.
    net.sendEarly(values(7), values(8));
    await set(2);
    // No early request equals the one for 9, so the server answers it. The first read uses up the
    // early reply, 1. The second read asks the server and gets 2.
    expect([(await net.sendAndWait(values(9))).datas, await read(), await read()]).toEqual([[], 1, 2]);
    net.sendEarly(values(7));
    await set(3);
    // Ends the start and drops the unused early reply, which still says 2. The next read therefore
    // has to ask the server.
    net.retryAll(false);
    expect(await read()).toBe(3);
  });

  test('the last connection that was opened early is used, unless it is lost or goes elsewhere', async () => {
    let opened = 0;
    // Extends the browser's class, which is looked up before the stub is installed. The sockets
    // really connect, and constants such as `WebSocket.OPEN` are inherited.
    class CountedSocket extends WebSocket {
      constructor(url: string) {
        super(url);
        opened++;
      }
    }
    vi.stubGlobal('WebSocket', CountedSocket);
    const address = `${location.origin.replace('http', 'ws')}/game`;
    const connect = async (isLost: boolean, early = address) => {
      opened = 0;
      net.connectEarly(early);
      net.connectEarly(early);
      if (isLost) net.close();
      await net.connect(address, uid);
      await enter();
      return opened;
    };
    // Each early call opens a socket, which makes 2. `connect` then uses the second one if it can.
    // A closed socket or one to another address is of no use, so a third is opened.
    expect([await connect(false), await connect(true), await connect(false, `${address}?other`)]).toEqual([
      2, 3, 3,
    ]);
  });

  test('a notice waits until the early replies before it are used, or the connection is lost, unless it ends the game', async () => {
    const seen: string[] = [];
    for (const type of [pb.sc_system_notify, pb.sc_kick_off_user])
      net.listen(type, owner, ({ desc }: { desc: string }) => seen.push(desc));
    const notify = (desc: string, name = 'system_notify') => control('push', { uid, name, fields: { desc } });
    // Two early requests, so that using only one of them does not yet release the notices.
    net.sendEarly(new pb.cs_get_all_item(), new pb.cs_get_all_mts());
    await notify('first');
    await notify('end', 'kick_off_user');
    await net.sendAndWait(new pb.cs_get_all_mts());
    // A full round trip, which gives both notices time to arrive. 'first' must still be held,
    // because the reply with the items is unused.
    await net.sendAndWait(new pb.cs_sync_user_online());
    seen.push('items');
    // Takes the last early reply. `EarlyReplies` delivers the waiting notices in a timeout, so
    // 'stored' is added before 'first'.
    await net.sendAndWait(new pb.cs_get_all_item());
    seen.push('stored');
    await vi.waitFor(() => expect(seen).toEqual(['end', 'items', 'stored', 'first']));
    // This early reply is not taken. Losing the connection has to release 'last', which would
    // otherwise go on waiting.
    net.sendEarly(new pb.cs_get_all_item());
    await notify('last');
    await net.sendAndWait(new pb.cs_sync_user_online());
    await control('drop', { uid });
    await vi.waitFor(() => expect(seen.at(-1)).toBe('last'));
  });

  test('a lost connection is reported once, and requests that could not be sent fail on the next one', async () => {
    await control('drop', { uid });
    await vi.waitFor(() => expect(closings).toBe(1));
    const unsent = net.sendAndWait(new pb.cs_sync_user_online(), false, 20);
    // The limit of 20 ms passes while there is no connection.
    await new Promise((resolve) => setTimeout(resolve, 60));
    expect(await net.reconnect()).toBe(true);
    await enter();
    expect(net.resumeAllWait()).toBe(true);
    // The reply to this later request settles the fate of `unsent`, which can no longer be
    // answered.
    await net.sendAndWait(new pb.cs_sync_user_online());
    await expect(unsent).rejects.toBe(ErrorCode.OUT_TIME);
    expect(closings).toBe(1);
  });
});

describe('with a mocked socket', () => {
  /** Replaces the browser's socket, so that the test decides what arrives and when. */
  class Wire {
    /**
     * `VelaWebSocket` reads these constants from the global class. Without them, `readyState <=
     * WebSocket.OPEN` would be false and nothing would be sent.
     */
    static readonly CONNECTING = 0;
    static readonly OPEN = 1;
    /**
     * The newest socket. After a reconnect this is another object, whose `heads` start empty.
     */
    static last: Wire;
    readyState = 1;
    readonly heads: FrameHead[] = [];
    /**
     * Closing changes nothing here: `readyState` stays as it is and `onclose` is not called.
     */
    readonly close = vi.fn();
    onopen!: () => void;
    onclose!: (event?: unknown) => void;
    onerror!: (event?: unknown) => void;
    onmessage!: (event: { data: ArrayBuffer }) => void;

    constructor() {
      Wire.last = this;
      // The handlers are assigned after the constructor has returned, so `onopen` cannot be called
      // directly.
      queueMicrotask(() => this.onopen());
    }

    send(bytes: Uint8Array): void {
      for (const { head } of readFrames(bytes, expect.fail)) this.heads.push(head);
    }

    /**
     * Joins the parts into one message. The copy has a buffer of exactly these bytes, whereas the
     * `buffer` of a shortened view would still hold the whole frame.
     */
    arrive(...parts: Uint8Array[]): void {
      this.onmessage({ data: new Uint8Array(parts.flatMap((part) => [...part])).buffer });
    }
  }
  // Builds a frame from the server. `time` tells the replies apart, and the tests use `seq` 0 for
  // notices, which answer no request.
  const frame = (seq: number, time: number, cmd = 'sync_user_online', ret = 0) =>
    encodeFrame({ cmd, type: 0, seq, ret, uid: 7 }, bodyOf(new pb.sc_sync_user_online({ SvrNowTime: time })));
  const ask = (timeOut?: number) => net.sendAndWait(new pb.cs_sync_user_online(), false, timeOut);
  const lastSeq = () => Wire.last.heads.at(-1)!.seq;

  beforeEach(async () => {
    vi.stubGlobal('WebSocket', Wire);
    await net.connect('ws://wire', 7);
  });
  afterEach(() => void vi.useRealTimers());

  test('listeners receive all frames of a message before requests are resolved', async () => {
    const order: string[] = [];
    const first = ask().then(({ SvrNowTime }) => order.push(`reply ${SvrNowTime}`));
    // The second request is not sent yet, so its number is predicted: if the first has 8, the
    // second gets 9.
    const [one, two] = [lastSeq(), lastSeq() + 1];
    const second = ask().then(({ SvrNowTime }) => order.push(`reply ${SvrNowTime}`));
    net.listen(pb.sc_sync_user_online, owner, ({ SvrNowTime }) => order.push(`heard ${SvrNowTime}`));
    // The replies come in reverse order, and one has `ret` 1, which still counts as success.
    // Refusals use -1.
    Wire.last.arrive(frame(two, 2), frame(one, 1, undefined, 1));
    expect(order).toEqual(['heard 2', 'heard 1']);
    await Promise.all([first, second]);
    expect(order.slice(2).sort()).toEqual(['reply 1', 'reply 2']);
  });

  test('`pendingSettled` waits for replies, except those of silent requests', async () => {
    EventManager.event('reconnect_closes_screens');
    void net.sendAndWait(new pb.cs_sync_user_online(), true);
    await pendingSettled();
    void ask();
    const answered = vi.fn();
    const wait = pendingSettled().then(answered);
    // Gives `pendingSettled` time to resolve too early, if it ignored the open request.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(answered).not.toHaveBeenCalled();
    // Answers both requests. The timeout of an open one would send a request in a later test.
    Wire.last.arrive(frame(lastSeq() - 1, 1), frame(lastSeq(), 1));
    await wait;
  });

  test('after an error in a frame or a listener, the other frames and listeners still work', async () => {
    const told = vi.spyOn(console, 'error').mockImplementation(() => {});
    // The real `reportError` would fire an `error` event on the window.
    const failing = vi.spyOn(globalThis, 'reportError').mockImplementation(() => {});
    const heard: number[] = [];
    // Removes a listener while a notice is being delivered. `left` was registered later and must
    // be skipped, so no -1 may appear in `heard`.
    const leaver = () => net.unListen(pb.sc_sync_user_online, owner, left);
    const left = () => heard.push(-1);
    net.listen(pb.sc_sync_user_online, owner, () => {
      throw new Error('listener');
    });
    net.listen(pb.sc_sync_user_online, owner, leaver);
    net.listen(pb.sc_sync_user_online, owner, left);
    net.listen(pb.sc_sync_user_online, owner, ({ SvrNowTime }) => heard.push(SvrNowTime));
    const nameless = new Uint8Array([13, 0, 0, 0, 9, 0, 0, 0, 0, ...new TextEncoder().encode('null')]);
    Wire.last.arrive(nameless, frame(0, 1, 'no_such_message'), frame(0, 5));
    Wire.last.arrive(frame(0, 6), new Uint8Array(12));
    Wire.last.arrive(frame(0, 7), frame(0, 8).subarray(0, 30));
    // The intact frames are heard although others in the same message fail. The frame with 8 was
    // cut to 30 bytes and is dropped.
    expect(heard).toEqual([5, 6, 7]);
    expect(told).toHaveBeenCalledTimes(3);
    // The first listener throws once for each of the three intact frames.
    expect(failing).toHaveBeenCalledTimes(3);
  });

  test('a request that could not be sent does not take the reply of another one', async () => {
    // 3 means closed, so `send` returns 0 without raising `seq`. The next request then gets the
    // very number that the unsent one would have had.
    Wire.last.readyState = 3;
    const unsent = ask();
    Wire.last.readyState = 1;
    const sent = ask();
    Wire.last.arrive(frame(lastSeq(), 9), frame(0, 10));
    expect((await sent).SvrNowTime).toBe(9);
    net.resumeAllWait();
    void ask();
    Wire.last.arrive(frame(lastSeq(), 11));
    await expect(unsent).rejects.toBe(ErrorCode.OUT_TIME);
  });

  test('a reply that arrived while the page was busy still counts', async () => {
    const reply = ask(200);
    const end = performance.now() + 300;
    // Blocks the page for 300 ms, so the limit of 200 ms passes while no callback can run.
    while (performance.now() < end);
    // Let the overdue timers run before the reply arrives.
    await new Promise((resolve) => setTimeout(resolve, 20));
    Wire.last.arrive(frame(lastSeq(), 11));
    expect((await reply).SvrNowTime).toBe(11);
  });

  test('a request fails once the server has replied to a later one; if the server is silent, the connection closes', async () => {
    // Only the timers are faked. `Date` stays real, so advancing them does not look like a long
    // silence to `VelaWebSocket`.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const seqs = () => Wire.last.heads.map(({ seq }) => seq);
    const late = ask();
    await vi.advanceTimersByTimeAsync(19_999);
    // At 10,000 ms the request was overdue and a test request, `sign`, was sent. It has 10,000 ms
    // of its own, so at 19,999 both are still open and a late reply counts.
    const [first, sign] = seqs();
    Wire.last.arrive(frame(first, 1), frame(sign, 2));
    expect((await late).SvrNowTime).toBe(1);

    const lost = ask().catch((failure) => failure);
    await vi.advanceTimersByTimeAsync(10_000);
    // Answers only the test request. Replies come in order, so the earlier request is lost.
    Wire.last.arrive(frame(lastSeq(), 3));
    expect(await lost).toBe(ErrorCode.OUT_TIME);

    // Battles use a shorter timeout, here 4 seconds. After it, a test request is sent, and the server always has 10
    // seconds to answer that.
    void ask(4000);
    await vi.advanceTimersByTimeAsync(13_999);
    // Three requests and their three test requests make 6 frames. The connection closes at 4,000 +
    // 10,000 = 14,000 ms, one millisecond from here.
    expect([seqs().length, closings]).toEqual([6, 0]);
    await vi.advanceTimersByTimeAsync(1);
    expect(closings).toBe(1);
  });

  test('after a lost connection, waiting requests get their full timeout again, and the player is warned once', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const settled = vi.fn();
    ask().catch(settled);
    await vi.advanceTimersByTimeAsync(8000);
    net.pauseAllwait();
    await vi.advanceTimersByTimeAsync(60000);
    expect(net.resumeAllWait()).toBe(true);
    // The connection is lost again before the request has failed. The player has already been warned.
    net.pauseAllwait();
    // Returns false because the player has been warned about this request already.
    expect(net.resumeAllWait()).toBe(false);
    // The timeout began anew on resuming. Had it continued from 8,000 ms, a test request would
    // have been sent after 2,000.
    await vi.advanceTimersByTimeAsync(9999);
    expect(Wire.last.heads).toHaveLength(1);
    await vi.advanceTimersByTimeAsync(1);
    // The full 10,000 ms have passed, but that only sends the test request. Its reply, below,
    // makes the request fail.
    expect(settled).not.toHaveBeenCalled();
    Wire.last.arrive(frame(lastSeq(), 0));
    await vi.advanceTimersByTimeAsync(0);
    expect(settled).toHaveBeenCalledWith(ErrorCode.OUT_TIME);
  });

  test('`askWithRetry` repeats a request on the next connection, unless there is a newer one of its kind', async () => {
    const wishFor = (headImageId: number) => askWithRetry(new pb.cs_set_head_image_or_frame({ headImageId }));
    const older = wishFor(1).catch((failure) => failure);
    const newer = wishFor(2);
    net.pauseAllwait();
    await net.reconnect();
    net.resumeAllWait();
    // Both requests have the same command and target, so `latestRequests` holds only the newer
    // one, and the older is not repeated.
    expect(Wire.last.heads).toHaveLength(1);
    Wire.last.arrive(frame(lastSeq(), 0, 'set_head_image_or_frame'));
    await newer;
    // The older request fails with the next reply.
    expect(await older).toBe(ErrorCode.OUT_TIME);
  });

  test('`retryAll` repeats all requests on each new connection, also those that could not be sent', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    net.retryAll(true);
    const lost = ask();
    Wire.last.readyState = 3;
    net.pauseAllwait();
    const unsent = ask();
    // Far longer than the default limit of 10 seconds, yet neither request may fail while the
    // connection is lost.
    await vi.advanceTimersByTimeAsync(30_000);
    for (let time = 0; time < 2; time++) {
      await net.reconnect();
      // False, because every waiting request was repeated and there is nothing to warn about.
      expect(net.resumeAllWait()).toBe(false);
      net.pauseAllwait();
    }
    net.retryAll(false);
    // The last socket has seen only the repeats of the second round, in the order in which the
    // requests were made.
    const [one, two] = Wire.last.heads;
    Wire.last.arrive(frame(one.seq, 1), frame(two.seq, 2));
    expect((await Promise.all([lost, unsent])).map(({ SvrNowTime }) => SvrNowTime)).toEqual([1, 2]);
  });

  test('an old socket that closes does not affect the new one, which continues the sequence numbers', async () => {
    net.send(new pb.cs_sync_user_online());
    const old = Wire.last;
    await net.reconnect();
    // The event comes from a socket that is no longer the current one, so it must not count as a
    // lost connection.
    old.onclose();
    net.send(new pb.cs_sync_user_online());
    expect(closings).toBe(0);
    expect(lastSeq()).toBe(old.heads[0].seq + 1);
  });

  test('an attempt to connect that hangs is closed before the next one', async () => {
    const open = Wire.last;
    await net.reconnect();
    expect(open.close).not.toHaveBeenCalled();
    Wire.last.readyState = Wire.CONNECTING;
    // Kept here because `Wire.last` is another socket after the reconnect.
    const { close } = Wire.last;
    await net.reconnect();
    expect(close).toHaveBeenCalled();
  });

  test('an error without a matching request is still shown', () => {
    // A refusal has a negative `ret` and carries JSON text instead of an encoded message.
    const refusal = (text: string) =>
      encodeFrame({ cmd: 'login', type: 0, seq: 99, ret: -1, uid: 7 }, new TextEncoder().encode(text));
    // The second text is valid JSON but not an error with `id` and `desc`, so it is shown as it
    // is, with the id 0.
    Wire.last.arrive(refusal('{"id":5,"desc":"x"}'), refusal('[]'));
    expect(shown).toEqual([
      { id: 5, desc: 'x' },
      { id: 0, desc: '[]' },
    ]);
  });

  test('login tokens are masked in the console, but not in the message', () => {
    const log = vi.spyOn(console, 'log').mockImplementation(() => {});
    const message = new pb.cs_gateway_enter_server({ token: 'secret' });
    net.send(message);
    expect(JSON.stringify(log.mock.calls)).not.toContain('secret');
    // Masking works on a copy. Changed in place, the message would lose the token that the server
    // needs.
    expect(message.token).toBe('secret');
  });

  test('only errors of requests may stay unhandled', async () => {
    // Calls the page's handler directly with a made-up event. It has to be cancelable, or
    // `preventDefault` would have no effect and `defaultPrevented` would stay false.
    const wasHandled = (reason: object) => {
      const event = new PromiseRejectionEvent('unhandledrejection', {
        promise: Promise.resolve(),
        reason,
        cancelable: true,
      });
      window.onunhandledrejection!(event);
      return event.defaultPrevented;
    };
    const refused = ask().catch((error) => error);
    const refusal = { cmd: 'sync_user_online', type: 0, seq: lastSeq(), ret: -1, uid: 7 };
    Wire.last.arrive(encodeFrame(refusal, new TextEncoder().encode('{"id":5,"desc":"x"}')));
    const failure = await refused;
    // The error of a refused request is suppressed, while an ordinary `Error` still reaches the
    // browser's report.
    expect([failure, new Error('fault')].map(wasHandled)).toEqual([true, false]);
  });
});
