/*
 * Starts real servers and talks to them over the network: with raw sockets where the exact bytes
 * or their timing matter, and with `TestClient` for players. The first half floods a server or
 * sends it malformed input, then checks that the client is cut off, that others are still served
 * or that little stays in memory. The second half follows players through pushes, rate limits,
 * reconnects, kicks and silence. Spies on `world` belong to one server, but `settings` and the
 * prototype of `NoticeRateLimit` are shared by the whole process, so tests that change these
 * restore them.
 */
import { once } from 'node:events';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { get, type IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import { networkInterfaces, tmpdir } from 'node:os';
import { join } from 'node:path';
import { setImmediate as immediately, setTimeout } from 'node:timers/promises';
import { expect, onTestFinished, test, vi } from 'vitest';
import { pb } from '#pb';
import { encodeFrame } from '#proto/frame';
import { HOME_MAP, ITEM_OPT, MAP_TYPE } from '#rules/map';
import { groundOf } from '#rules/mapGround';
import { ENTRANCES } from '#rules/serverStatus';
import { ServerProcess } from '../../tests/ServerProcess';
import { decoded, request, TestClient } from '../../tests/TestClient';
import { builtPages } from '../../tools/pages';
import { groundOfMap } from '../gardens/ground';
import { playedToday } from '../playTime';
import { MAX_LIST_LENGTH } from './Dispatcher';
import { GameServer, type ServerOptions } from './GameServer';
import { NoticeRateLimit } from './NoticeRateLimit';
import { StoreError } from './StoreError';
import { settings } from './settings';

/**
 * Starts a server that is stopped when the test ends, with a session for player 5001. Each call of
 * `enter` opens a new connection with the same token, so a second call acts as a reconnect of this
 * player.
 */
async function start(options?: ServerOptions) {
  const server = await GameServer.start(options);
  onTestFinished(() => server.stop());
  const token = server.world.sessions.open(server.world.playerOrNew(5001).uid);
  return { server, token, enter: () => TestClient.enter(server.port, token) };
}

/**
 * Takes the body as plain bytes, so that a test can also send a body that no encoder would
 * produce.
 */
const frame = (cmd: string, body: number[] = []) =>
  encodeFrame({ cmd, type: 0, seq: 1, ret: 0, uid: 0 }, Uint8Array.from(body));

/**
 * Builds a frame around any text as its head, also one that `encodeFrame` would not write. The 9
 * bytes in front hold two little-endian lengths and a zero byte. The first length covers the whole
 * frame, the second leaves out the first 4 bytes: a head of 10 characters gives 19 and 15.
 * `head.length` counts characters, so the head has to be ASCII.
 */
function frameWithHead(head: string): Buffer {
  const lengths = Buffer.alloc(9);
  lengths.writeUInt32LE(head.length + 9, 0);
  lengths.writeUInt32LE(head.length + 5, 4);
  return Buffer.concat([lengths, Buffer.from(head)]);
}

/**
 * The opening handshake of a WebSocket, written by hand. After the server's answer, the test can
 * put any bytes on the line, which a WebSocket library would not allow.
 */
const UPGRADE =
  'GET /game HTTP/1.1\r\nHost: localhost\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n' +
  'Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n\r\n';

test('invalid requests do not stop the server', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'pages-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  writeFileSync(join(folder, 'index.html'), 'the garden');
  const server = await GameServer.start({ pages: builtPages(folder, false) });
  const { port } = server;
  const statusOf = async (path: string) => {
    const [response] = (await once(get({ port, path }), 'response')) as [IncomingMessage];
    return response.resume().statusCode;
  };
  const socket = connect(port);
  socket.write(UPGRADE);
  await once(socket, 'data');
  // The first letter, 0x74, is read as the first byte of a frame. It sets the three reserved bits
  // and has opcode 4, which the WebSocket standard does not define, so the connection fails at
  // once.
  socket.write('this is no frame');
  await once(socket, 'close');
  // `get` sends these paths unchanged, while `fetch` would resolve the `..` before sending.
  // `%E0%A4%A` ends in the middle of an escape and cannot be decoded, hence 400 and not 404.
  const paths = ['//', '/%E0%A4%A', '/files/%E0%A4%A', '/files/../../package.json', '/../package.json'];
  expect(await Promise.all(paths.map(statusOf))).toEqual([404, 400, 400, 404, 404]);
  // Other spellings of a path are not found. Otherwise each of them would be cached.
  const names = ['/index.html', '/?1', '//index.html', '/1/../index.html', '/./index.html'];
  expect(await Promise.all(names.map(statusOf))).toEqual([200, 200, 404, 404, 404]);
  const log = vi.spyOn(console, 'error');
  for (const body of ['a'.repeat(200_000), 'a&'.repeat(40_000)]) {
    const { status } = await fetch(`http://127.0.0.1:${port}/login/velmora`, { method: 'POST', body });
    expect([status, log.mock.calls], 'not logged, as anybody could fill the log').toEqual([400, []]);
  }
  log.mockRestore();
  await server.stop();
});

const question = (path: string) => `GET ${path} HTTP/1.1\r\nHost: localhost\r\n\r\n`;

test('a client that sends HTTP requests before the response is disconnected', async () => {
  // This handler never responds, so the first request stays open and the other 499 arrive before
  // its response. `pages` must not be called for them.
  const pages = vi.fn();
  const socket = connect((await start({ pages })).server.port);
  socket.write(question('/').repeat(500));
  await once(socket, 'close');
  expect(pages).toHaveBeenCalledTimes(1);
});

test('forms sent byte by byte over many connections do not make players wait', async () => {
  let letters = 0;
  const pages = vi.fn((request: IncomingMessage) => void request.on('data', () => letters++));
  const { server, enter } = await start({ pages });
  const client = await enter();
  const form = `POST / HTTP/1.1\r\nHost: localhost\r\nTransfer-Encoding: chunked\r\n\r\n${'1\r\na\r\n'.repeat(30_000)}`;
  for (let line = 0; line < 20; line++)
    connect(server.port)
      .on('error', () => {})
      .write(form);
  for (let time = 0; time < 10; time++) await client.get('get_client_common_data', { ids: [1] });
  // The 20 forms have 600,000 letters in chunks of one byte. Fewer than half of them may be read
  // while the player gets ten replies. The next check shows that all forms did reach `pages`, so
  // the number is not low merely because they never began.
  expect(letters).toBeLessThan(300_000);
  await expect.poll(() => pages.mock.calls.length).toBe(20);
});

// Both pieces carry next to nothing but cost the server a parsing step each. The first is a masked
// pong without content: 0x8a for a final frame with opcode 10, 0x80 for the mask bit with length
// 0, then the four bytes of the mask. The second is a chunk with a single letter.
test.each([
  ['pongs', UPGRADE, Buffer.from([0x8a, 0x80, 0, 0, 0, 0])],
  [
    'a form',
    'POST /login/velmora HTTP/1.1\r\nHost: localhost\r\nTransfer-Encoding: chunked\r\n\r\n',
    '1\r\na\r\n',
  ],
])('a client that sends %s in thousands of small pieces is disconnected', async (_, head, piece) => {
  const line = connect((await start()).server.port).on('error', () => {});
  // Without `setNoDelay`, the system could hold back small writes and send several of them as one
  // packet.
  line.setNoDelay().write(head);
  line.resume();
  // Sends each piece by itself, because Node.js 26 joins pieces of a form that arrive together.
  for (let count = 0; count < 5000 && !line.destroyed; count++) {
    line.write(piece);
    await immediately();
  }
  expect(line.destroyed).toBe(true);
});

test('a client that keeps sending after the response is disconnected', async () => {
  const line = connect((await start()).server.port).on('error', () => {});
  line.write('POST /nowhere HTTP/1.1\r\nHost: localhost\r\nContent-Length: 1000000\r\n\r\n');
  line.resume();
  // One byte every 10 ms would need 10,000 seconds for the announced 1,000,000 bytes. So if the
  // line closes within 5 seconds, the server has ended it and not the client.
  const saying = setInterval(() => line.write('a'), 10);
  const since = performance.now();
  await new Promise((closed) => line.on('close', closed));
  clearInterval(saying);
  expect(performance.now() - since).toBeLessThan(5000);
});

test('a request body that nobody reads does not stay in memory until the response', async () => {
  const pages = vi.fn((_request: IncomingMessage) => {});
  const socket = connect((await start({ pages })).server.port);
  const size = 1_000_000;
  socket.write(`POST / HTTP/1.1\r\nHost: localhost\r\nContent-Length: ${size}\r\n\r\n${'a'.repeat(size)}`);
  // `pages` neither reads the body nor responds. `complete` becomes true only when the whole body
  // has been received, so something else must have taken it. Otherwise backpressure would stop the
  // transfer once the buffer is full.
  await expect.poll(() => pages.mock.calls[0]?.[0].complete).toBe(true);
  expect(pages.mock.calls[0][0].readableLength).toBeLessThan(100_000);
  socket.destroy();
});

test('no pictures are painted for clients that have disconnected', async () => {
  const painter = vi.fn(() => setTimeout(50, null));
  const { port } = (await start({ painter })).server;
  const sockets = Array.from({ length: 40 }, () => connect(port));
  for (const [index, socket] of sockets.entries()) socket.write(question(`/files/made/${index}.png`));
  await expect.poll(() => painter.mock.calls.length).toBeGreaterThan(0);
  for (const socket of sockets) socket.destroy();
  // One more client asks after the others have left. Its response shows that the painter still
  // serves, and its picture, being the last call, marks the point at which the calls are counted.
  await once(get({ port, path: '/files/made/last.png' }), 'response');
  expect(painter).toHaveBeenLastCalledWith('made/last.png');
  expect(painter.mock.calls.length).toBeLessThan(40);
});

// 'constructor' is a name that every plain object inherits, so a careless lookup of handlers would
// find something under it. In the broken body, 10 announces field 1 with a length, and the bytes
// 200 and 1 give that length as 72 + 128 = 200, but no content follows.
test.each<[string, Uint8Array]>([
  ['a deeply nested head', frameWithHead(`{"cmd":"x","seq":${'['.repeat(20000)}${']'.repeat(20000)}}`)],
  ['a very long head', frameWithHead(`{"cmd":"sync_user_online","more":[${'[],'.repeat(20000)}0]}`)],
  ['half a frame', frame('sync_user_online').subarray(0, 12)],
  ['an unknown message', frame('constructor')],
  ['a broken body', frame('gateway_enter_server', [10, 200, 1])],
  ['too many frames in one message', Buffer.concat(Array(20).fill(frame('sync_user_online')))],
])('a client that keeps sending %s is disconnected, and others are served', async (_, bytes) => {
  const { server, enter } = await start();
  const { socket } = await TestClient.connect(server.port);
  for (let time = 0; time < 20; time++) socket.send(bytes);
  await once(socket, 'close');
  await (await enter()).get('get_user_info');
});

test('a client that sends a message byte by byte is disconnected long before its end', async () => {
  const line = connect({ port: (await start()).server.port, noDelay: true }).on('error', () => {});
  line.write(UPGRADE);
  await once(line, 'data');
  // The header of a message with 90,000 bytes.
  line.write(Buffer.from([0x82, 0xff, 0, 0, 0, 0, 0, 1, 0x5f, 0x90, 0, 0, 0, 0]));
  // Sends one byte in each round of the event loop until the server hangs up. The bound below is a
  // third of the announced 90,000 bytes, so the server cannot have waited for the complete
  // message.
  for (; !line.destroyed; await immediately()) line.write('0');
  expect(line.bytesWritten).toBeLessThan(30_000);
});

test('there are limits on the lists and texts of a request, and on the data that a client can save', async () => {
  const client = await (await start()).enter();
  const ids = (length: number, first = 1) => Array.from({ length }, (_, index) => first + index);
  const lookUp = (length: number) => client.get('get_client_common_data', { ids: ids(length) });
  await lookUp(MAX_LIST_LENGTH);
  for (const length of [MAX_LIST_LENGTH + 1, 30_000])
    await expect(lookUp(length)).rejects.toThrow('too large');
  const meet = (length: number) => client.get('get_user_base_info', { uids: ids(length) });
  expect((await meet(50)).userInfos).toHaveLength(50);
  await expect(meet(51)).rejects.toThrow('too large');
  const keep = (first: number) =>
    client.get('set_client_common_data', {
      datas: ids(MAX_LIST_LENGTH, first).map((id) => ({ id, value: 1 })),
    });
  // Round 1 starts at `MAX_LIST_LENGTH`, round 2 at twice that, so no id occurs twice. Each
  // request by itself keeps to the list limit, and only the sum of what is saved is refused.
  await expect(Promise.all(ids(20).map((round) => keep(round * MAX_LIST_LENGTH)))).rejects.toThrow(
    'too many',
  );
  // These are the ids of round 1 again. After the refusal, the client can still write to them.
  await keep(MAX_LIST_LENGTH);
  // Packs up `cells` decorations and places as many again, so the request has twice as many
  // entries as `cells`.
  const layOutAnew = (cells: number) => {
    const standing = { buildId: 300001, pos: new pb.Point({ x: 1, y: 1 }), isReverse: 1 };
    const packing = ids(cells, 100_000_001).map((getTime) => ({ ...standing, getTime, opt: ITEM_OPT.PACK }));
    const placing = ids(cells).map(() => standing);
    return client.get('map_build_opt', {
      itemInfo: [...packing, ...placing].map((each) => new pb.mapItem(each)),
    });
  };
  const garden = groundOfMap(HOME_MAP).flat().filter(groundOf).length;
  // The items do not exist, so this request fails too, but for another reason than its size. A
  // rearrangement with one decoration for every ground cell is therefore just within the limit,
  // and one more cell exceeds it.
  await expect(layOutAnew(garden)).rejects.not.toThrow('too large');
  await expect(layOutAnew(garden + 1)).rejects.toThrow('too large');
  await expect(client.get('search_friend', { friendNick: '鱼'.repeat(5000) })).rejects.toThrow('too large');
});

test('push messages are sent in batches, and before the replies that follow them', async () => {
  const { server, enter } = await start();
  const { world } = server;
  const client = await enter();
  const heard: string[] = [];
  client.socket.on('message', () => heard.push('a message'));
  client.onPush = (frame) => heard.push(String((decoded(frame) as pb.sc_sync_user_online).SvrNowTime));
  const tell = (...times: number[]) => {
    for (const SvrNowTime of times) world.pushAll(new pb.sc_sync_user_online({ SvrNowTime }));
  };
  tell(1, 2, 3);
  const failing = () => {
    tell(4);
    throw new Error('undone');
  };
  expect(() => world.runTransaction(failing)).toThrow('undone');
  await client.get('get_user_info');
  expect(heard.filter((each) => each !== 'a message')).toEqual(['1', '2', '3']);
  // Three pushes and at most two messages: one for the batch and one for the reply. Sent singly,
  // the pushes and the reply would make four messages and seven entries. The 4 is missing above,
  // since its transaction failed.
  expect(heard.length).toBeLessThanOrEqual(5);
  // Both pushes have the same key, 'the time', so the later one replaces the earlier while it is
  // still waiting.
  for (const SvrNowTime of [10, 11])
    world.pushTo([5001], new pb.sc_sync_user_online({ SvrNowTime }), undefined, 'the time');
  tell(5);
  await vi.waitFor(() => expect(heard).toContain('5'));
  expect(heard).toContain('11');
  expect(heard).not.toContain('10');
  tell(6);
  const again = await enter();
  await vi.waitFor(() => expect(client.pushed.slice(-2)).toEqual(['sync_user_online', 'kick_off_user']));
  tell(7);
  server.drop(5001);
  await once(again.socket, 'close');
  // The push with 7 still arrives, although the player is dropped right after it. The push with 6
  // went only to the earlier connection, which got it before its `kick_off_user`.
  expect(again.pushed).toEqual(['sync_user_online']);
});

test('thousands of requests of one client do not block others, and are answered in order', async () => {
  const { server, enter } = await start();
  const client = await enter();
  const replies: number[] = [];
  const asked = Array.from({ length: 3000 }, async () => {
    const { head } = await client.ask('get_client_common_data', { ids: [1] });
    replies.push(head.seq);
  });
  await expect.poll(() => replies.length).toBeGreaterThan(0);
  const other = await TestClient.connect(server.port);
  await other.get('gateway_get_online_list');
  // More than 1000 of the 3000 requests are still unanswered when the other client, which
  // connected later, already has its reply.
  expect(replies.length).toBeLessThan(2000);
  await Promise.all(asked);
  expect(replies).toEqual(replies.toSorted((a, b) => a - b));
});

test("other players get a hundred notices of a player's steps at once, then fifty a second, and always the last", async () => {
  const { server, enter } = await start();
  const { world } = server;
  const [one, other] = [
    await enter(),
    await TestClient.enter(server.port, world.sessions.open(world.playerOrNew(5002).uid)),
  ];
  const home = { type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: '5001' };
  for (const client of [one, other]) await client.get('enter_map', home);
  const places: (number | undefined)[] = [];
  other.onPush = (frame) => {
    if (frame.head.cmd === 'notify_user_move_in_map')
      places.push((decoded(frame) as pb.sc_notify_user_move_in_map).pos?.x);
  };
  const move = (client: TestClient, steps: number) =>
    Promise.all(
      Array.from({ length: steps }, (_, x) => client.get('move_in_map', { pos: new pb.Point({ x }) })),
    );
  const begin = performance.now();
  await move(one, 100);
  // A reconnect does not reset the rate limit.
  const again = await enter();
  await again.get('enter_map', home);
  await move(again, 30);
  // The first 100 steps use up what is allowed at once, so at fifty a second the other 30 need
  // about 600 ms. If the reconnect gave the player a fresh allowance, they would all run without a
  // pause.
  expect(performance.now() - begin).toBeGreaterThan(600);
  await vi.waitFor(() => expect(places.at(-1)).toBe(29));
});

test('a player whose connection breaks is offline, even if invalid messages are still waiting', async () => {
  const { server, enter } = await start();
  const { world } = server;
  const client = await enter();
  const player = world.player(5001);
  // Makes each request slow, so that the connection closes before the invalid messages are decoded.
  vi.spyOn(world, 'player').mockImplementation(() => {
    for (const end = performance.now() + 6; performance.now() < end; );
    return player;
  });
  for (let time = 0; time < 9; time++) client.tell('get_client_common_data');
  for (let time = 0; time < 10; time++) client.socket.send(frame('gateway_enter_server', [10, 200, 1]));
  // `terminate` destroys the socket without a closing handshake, as a broken network would. The
  // nine slow requests take at least 54 ms, so the ten broken frames are still waiting at this
  // point.
  client.socket.terminate();
  await expect.poll(() => world.isOnline(5001)).toBe(false);
});

test('after a reconnect only the latest connection has the player, and no earlier request is lost', async () => {
  const { server, token, enter } = await start();
  const { world } = server;
  const ids = Array.from({ length: 30 }, (_, index) => index + 1);
  const keepAll = (client: TestClient, value: number) => {
    for (const id of ids) client.tell('set_client_common_data', { datas: [{ id, value }] });
  };
  const isKept = async (client: TestClient, value: number) => {
    const { datas } = await client.get('get_client_common_data', { ids });
    return datas.length === ids.length && datas.every((each) => each.value === value);
  };
  const answersOf = (...clients: TestClient[]) =>
    Promise.all(clients.map(async (client) => (await client.ask('get_user_product_info')).head.ret));
  const first = await enter();
  const player = world.player(5001);
  // Makes each request slow, so that the next entry arrives before the last request is answered.
  const slowly = vi.spyOn(world, 'player').mockImplementation(() => {
    for (const end = performance.now() + 6; performance.now() < end; );
    return player;
  });
  keepAll(first, 1);
  const second = await enter();
  // The first connection enters again and takes the player back from the second. Its 30 earlier
  // requests must have been carried out by then, and from now on the second connection is refused
  // with -1.
  await first.get('gateway_enter_server', { token, onlineId: ENTRANCES[0] });
  expect(await isKept(first, 1)).toBe(true);
  expect(await answersOf(first, second)).toEqual([0, -1]);

  keepAll(first, 2);
  const third = await enter();
  // This request is so large that the server reads it in several pieces.
  const unknown = { getTime: 1_000_000_000, buildId: 1_000_000, opt: ITEM_OPT.PACK };
  // Uses `ask` and not `get`, since only the arrival matters here: `get` would reject if the
  // server refused the unknown decorations.
  await third.ask('map_build_opt', { itemInfo: Array(1600).fill(unknown) });
  expect(await isKept(third, 2)).toBe(true);
  expect(await answersOf(first, third)).toEqual([-1, 0]);
  slowly.mockRestore();

  for (const { socket } of [first, second]) socket.terminate();
  await third.get('get_user_product_info');
  // The two closed connections no longer had the player, so their end must not log the player out.
  // Only the end of the third one does.
  expect(world.isOnline(5001)).toBe(true);
  third.socket.terminate();
  await expect.poll(() => world.isOnline(5001)).toBe(false);
});

test("there is a limit on a player's waiting requests, even if they come over many connections", async () => {
  const { server, token } = await start();
  // The rate limit pauses the player, so all requests wait.
  const resting = vi.spyOn(NoticeRateLimit.prototype, 'end', 'get').mockReturnValue(1_000_000_000);
  onTestFinished(() => resting.mockRestore());
  const entry = request('gateway_enter_server', { token, onlineId: ENTRANCES[0] });
  // A request with an unknown field of 9000 bytes.
  const long = frame('get_user_product_info', [0x7a, 0xa8, 0x46, ...Array(9000).fill(0)]);
  // One message brings about 81,000 bytes of requests, and all twenty together about 1.6 million.
  // Every connection enters as the same player, so the requests gather in one queue.
  const message = Buffer.concat([entry, ...Array(9).fill(long)]);
  const clients = await Promise.all(Array.from({ length: 20 }, () => TestClient.connect(server.port)));
  for (const { socket } of clients) socket.send(message);
  // It is enough that one connection is closed, whichever goes over the limit.
  await Promise.race(clients.map(({ socket }) => once(socket, 'close')));
});

test('if an entry cannot be saved, the player stays on the earlier connection', async () => {
  const { server, token, enter } = await start();
  const { world } = server;
  const [first, second] = [await enter(), await TestClient.connect(server.port)];
  const { save } = world;
  world.save = () => {
    throw new StoreError('the disk is full');
  };
  await expect(second.get('gateway_enter_server', { token, onlineId: ENTRANCES[1] })).rejects.toThrow('保存');
  world.save = save;
  const answers = await Promise.all([first, second].map((client) => client.ask('get_user_product_info')));
  // The first connection still has the player and has received no `kick_off_user`, so the failed
  // entry left no trace on it. The second one is refused.
  expect([answers.map(({ head }) => head.ret), first.pushed]).toEqual([[0, -1], []]);
});

test('a player who is logged out by the server gets the reason and is offline', async () => {
  const { server, enter } = await start();
  const { world } = server;
  const left = vi.fn();
  world.onLeft(left);
  await enter();
  // The server has not noticed that the first connection is lost.
  const client = await enter();
  // The second entry ends the first connection's visit, so `left` has been called once, yet the
  // player is online through the new connection.
  expect([world.isOnline(5001), left.mock.calls.length]).toEqual([true, 1]);
  const heard: string[] = [];
  client.onPush = (frame) => heard.push((decoded(frame) as pb.sc_kick_off_user).desc);
  world.runTransaction(() => world.kick(5001, new pb.sc_kick_off_user({ desc: '再见' })));
  // Checked without an `await`: the player is offline as soon as the transaction returns, before
  // the client can have heard the reason.
  expect([world.isOnline(5001), left.mock.calls.length]).toEqual([false, 2]);
  await expect(client.get('get_user_info')).rejects.toThrow('enter a server first');
  expect(heard).toEqual(['再见']);
});

test('after the closing handshake the server closes the socket, even if the client keeps sending', async () => {
  const { server } = await start();
  // With `allowHalfOpen`, this socket does not end its own side when the server ends the other.
  // The test keeps sending masked close frames, so the line closes only if the server gives up the
  // socket itself.
  const line = connect({ port: server.port, allowHalfOpen: true }).on('error', () => {});
  line.write(UPGRADE);
  await once(line, 'data');
  const goodbye = Buffer.from([0x88, 0x80, 0, 0, 0, 0]);
  const saying = setInterval(() => line.write(goodbye), 10);
  const since = performance.now();
  await new Promise((closed) => line.on('close', closed));
  clearInterval(saying);
  expect(performance.now() - since).toBeLessThan(5000);
});

test('a silent client is disconnected, even if only its page is suspended and the browser answers pings', async () => {
  // `setImmediate` and `performance` stay real, because the scheduler needs them to answer
  // requests while the other timers stand still.
  vi.useFakeTimers({
    now: new Date('2026-12-28T10:00'),
    toFake: ['setTimeout', 'setInterval', 'clearTimeout', 'clearInterval', 'Date'],
  });
  onTestFinished(() => void vi.useRealTimers());
  const { server } = await start();
  const come = (uid: number) =>
    TestClient.enter(server.port, server.world.sessions.open(server.world.playerOrNew(uid).uid));
  const [reachable, cutOff, asleep, awake] = [await come(1), await come(2), await come(3), await come(4)];
  // The WebSocket library answers a ping through this method, so replacing it makes the client
  // look unreachable.
  cutOff.socket.pong = () => {};
  // From now on the server has heard `sync_user_online` from both pages. `asleep` never sends it
  // again, and its automatic pongs alone must not keep it online. `reachable` never sends it at
  // all.
  for (const client of [asleep, awake]) await client.get('sync_user_online');
  const playedBy = (uid: number) => playedToday(server.world, server.world.player(uid));
  for (let time = 0; time < 3; time++) {
    const asked = once(reachable.socket, 'ping');
    vi.advanceTimersByTime(40_000);
    await asked;
    // The client has sent its pong before this request. So when the reply comes, the server has received the pong.
    await reachable.get('get_user_info');
    await awake.get('sync_user_online');
  }
  expect([1, 2, 3, 4].filter(server.world.isOnline)).toEqual([1, 4]);
  // Three rounds of 40 seconds make 120 for the two players who stayed. The silent time of the
  // others does not count as played.
  expect([1, 2, 3, 4].map(playedBy)).toEqual([120, 0, 0, 120]);
});

test('only --host lets others connect; it needs own keys and closes the cash desk', async () => {
  const outer = Object.values(networkInterfaces())
    .flat()
    .find((each) => each?.family === 'IPv4' && !each.internal);
  const isOpenToOthers = (port: number) => {
    const socket = connect(port, outer?.address ?? '127.0.0.2');
    return once(socket, 'connect').then(
      () => !!socket.destroy(),
      () => false,
    );
  };
  const orders = async ({ server, token }: Awaited<ReturnType<typeof start>>) => {
    const body = new URLSearchParams({ productID: '4', token });
    const answer = await fetch(`http://127.0.0.1:${server.port}/order/web`, { method: 'POST', body });
    return (await answer.json()).result === 0;
  };
  const [plain, example] = [await start(), { ...settings }];
  expect([await isOpenToOthers(plain.server.port), await orders(plain)]).toEqual([false, true]);
  await expect(ServerProcess.start(['--host', '--control'])).rejects.toThrow('never goes with --host');

  // `cashDesk` is reset first, because the copy may lack this key and `Object.assign` would then
  // leave the test's value in place. If the copy has one, it wins, since it comes last.
  onTestFinished(() => void Object.assign(settings, { cashDesk: undefined }, example));
  const host = '0.0.0.0';
  const developerToken = crypto.randomUUID();
  // Only `aggregatorKey` is unsuitable here, so the refusal below can be traced to it. A random
  // UUID is accepted in its place.
  Object.assign(settings, { aggregatorKey: 'a long random text', developerToken, cashDesk: false });
  await expect(start({ host })).rejects.toThrow('your own aggregatorKey:');
  settings.aggregatorKey = crypto.randomUUID();
  const shared = await start({ host });
  expect([await isOpenToOthers(shared.server.port), await orders(shared)]).toEqual([true, false]);
  settings.cashDesk = true;
  // An explicit `true` opens the cash desk even with a host, while `false` kept it closed above.
  expect(await orders(await start({ host }))).toBe(true);
});
