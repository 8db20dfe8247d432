/*
 * Checks that the saved world survives kills, full disks, damaged files, the import of an older
 * file and failed transactions. Each test gets its own temporary folder. The disk tests start a
 * server process on that folder or open it in this process through `inWorld`, and most of them
 * switch between the two to compare what was answered with what was stored. Only one server can
 * hold a folder, so one must have ended before the next opens it. The later tests need no disk:
 * they build a `World` in memory, replace its `save` and move its clock by hand.
 */
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { ServerProcess } from '../../tests/ServerProcess';
import { TestClient } from '../../tests/TestClient';
import { familyOf, newFamily } from '../family/register';
import { friendsOf } from '../friends';
import { count } from '../item';
import { signed } from '../login/signature';
import { GameServer } from './GameServer';
import { Sessions } from './Sessions';
import { Store } from './Store';
import { StoreError } from './StoreError';
import { dailyData, playerData, playerRecords, World, worldData, worldRecords } from './World';

const SPIRIT_BEANS = 9900003;
const isWindows = process.platform === 'win32';
/** For tests that limit the size of the server's files, which Windows cannot do. */
const onUnix = test.skipIf(isWindows);

let data: string;
beforeEach(() => {
  data = mkdtempSync(join(tmpdir(), 'world-'));
});
afterEach(() => rmSync(data, { recursive: true }));

async function run(mostBlocks?: number): Promise<ServerProcess> {
  const server = await ServerProcess.start(['--data', data], mostBlocks);
  // Also ends the process when a test fails before its own `kill`, or has none.
  onTestFinished(() => server.kill());
  return server;
}

/** Opens the saved world, and returns the result of `look`, whose changes are saved. */
async function inWorld<Seen>(look: (world: World) => Seen): Promise<Seen> {
  const server = await GameServer.start({ data });
  // Changes are tracked only inside a transaction, so without one nothing that `look` changes
  // would reach `world.save`.
  const seen = server.world.runTransaction(() => look(server.world));
  await server.stop();
  return seen;
}

/**
 * The token must be kept here, because the world stores only its hash. A second call for the same
 * player would end the first session.
 */
const tokenOf = (uid: number) => (world: World) => world.sessions.open(world.playerOrNew(uid).uid);

test('answered requests are still saved after a kill: a new friendship, a payment, an account', async () => {
  const [anna, ben] = await inWorld((world) => [tokenOf(1)(world), tokenOf(2)(world)]);
  const beans = () => inWorld((world) => count(world.player(1), SPIRIT_BEANS));
  const before = await beans();
  const order = signed({ orderID: 'one', userID: '1', productID: '4', amount: '6' });
  // Reads `server` when it is called, so after the restart the same function reaches the second
  // process.
  const signIn = (passwd: string) => server.post('/UserIdentity/authenticate', { account: '4711', passwd });

  let server = await run();
  await expect(run()).rejects.toThrow(`another server runs on`);
  await (await TestClient.enter(server.port, anna)).get('apply_add_friend', { friendUid: [2] });
  const client = await TestClient.enter(server.port, ben);
  await Promise.all([
    client.get('response_apply_friend', { operate: 1, friendUid: [1] }),
    server.post('/order/paid', order),
    signIn('mine'),
  ]);
  // Follows directly on the last answer, so a change that was answered before it reached the disk
  // would be missing below.
  await server.kill();

  server = await run();
  expect([(await signIn('yours')).result, (await signIn('mine')).result]).toEqual([1, 0]);
  // Asks from both sides. The tokens are from before the first start, so this also shows that
  // sessions outlast a kill.
  for (const [token, userid] of [
    [anna, 2],
    [ben, 1],
  ] as const) {
    const again = await TestClient.enter(server.port, token);
    expect((await again.get('query_stranger_chat_flag', { userid })).isFriend).toBe(1);
  }
  await server.kill();
  expect(await beans()).toBe(before + 60);
});

onUnix('on a full disk a request is refused and undone, and the server goes on', async () => {
  const token = await inWorld(tokenOf(1));
  // The limit counts blocks of 512 bytes, so 200 more let the file grow by 102,400 bytes.
  const server = await run(statSync(join(data, 'world.mdb')).size / 512 + 200);
  const client = await TestClient.enter(server.port, token);
  // Each request saves a record, until the disk is full.
  const fill = (number: number) =>
    server.post('/user/getToken', signed({ channelID: '1', sdkUserID: String(number).padEnd(1500, 'x') }));
  // All 2000 requests would send 3,000,000 characters, far more than the room left, so one has to
  // fail before the loop ends.
  await expect(async () => {
    for (let number = 0; number < 2000; number++) await fill(number);
  }).rejects.toThrow();

  const kept: number[] = [];
  let ids: number[] = [];
  for (let round = 0; round < 4; round++) {
    // Rounds do not overlap: round 1 has the ids 4000000500 to 4000000999. As a round is saved
    // completely or not at all, its first id can stand for all 500.
    ids = Array.from({ length: 500 }, (_, index) => 4e9 + round * 500 + index);
    const { head } = await client.ask('set_client_common_data', {
      datas: ids.map((id) => ({ id, value: 2e9 })),
    });
    if (head.ret !== 0) break;
    kept.push(ids[0]);
  }
  // Fails if all four rounds were accepted, since `ids` would then still be the last round kept.
  expect(kept).not.toContain(ids[0]);
  const known = async (asker: TestClient) =>
    (await asker.get('get_client_common_data', { ids: [...kept, ids[0]] })).datas.map(({ id }) => id);
  // The refused id is asked for too. Its absence shows that the change was undone in memory, and
  // the restart below shows the same for the disk.
  expect(await known(client)).toEqual(kept);
  await server.kill();
  expect(await known(await TestClient.enter((await run()).port, token))).toEqual(kept);
});

test('after a write that the database refuses, other writes still succeed', async () => {
  const { store } = await Store.open(data);
  const write = (name: string) => store.write([{ path: ['records', 'chosenNames', name], text: '"小鱼"' }]);
  expect(() => write('x'.repeat(5000))).toThrow('Key size');
  // Both texts have 4 characters, and a pause stops writes of the same size or larger. This write
  // therefore succeeds only if the refused one started no pause.
  write('小鱼');
  // Closed before `afterEach`, because Windows cannot delete the files of an open database.
  await store.close();
});

test.each<[string, string, (whole: Buffer) => Buffer | string]>([
  ['not a database', 'world.mdb', () => 'no store at all'.repeat(2000)],
  ['cut short', 'world.mdb', (whole) => whole.subarray(0, 8192)],
  ['half written', 'world.json', () => '{"players":{"1":'],
  ['without players', 'world.json', () => '[]'],
])('a world that is %s (%s) is reported and not changed', async (_, name, spoil) => {
  await inWorld(tokenOf(1));
  const spoilt = Buffer.from(spoil(readFileSync(join(data, 'world.mdb'))));
  // The `world.json` cases need a separate folder: next to a database that has entries, the import
  // is skipped and the file would not be read.
  const folder = join(data, 'spoilt');
  mkdirSync(folder);
  writeFileSync(join(folder, name), spoilt);
  await expect(GameServer.start({ data: folder })).rejects.toThrow(`${join(folder, name)} cannot be read`);
  expect(readFileSync(join(folder, name)).equals(spoilt)).toBe(true);
});

test('an empty world file is replaced after an interrupted first start, but not if it ever had data', async () => {
  const file = join(data, 'world.mdb');
  writeFileSync(file, '');
  expect(await inWorld((world) => world.players.size)).toBeGreaterThan(0);
  // Group and others get no access: 0o600 & 0o077 is 0. Windows has no such bits and reports
  // 0o666, which leaves 0o066.
  expect(statSync(file).mode & 0o077).toBe(isWindows ? 0o066 : 0);
  // The same empty file now means lost data, because the folder is marked as having had a world.
  writeFileSync(file, '');
  await expect(GameServer.start({ data })).rejects.toThrow(`${file} cannot be read`);
  expect(statSync(file).size).toBe(0);
});

// 100 blocks are 51,200 bytes, less than the `NEEDED_BYTES` that are tried before the database is
// opened.
onUnix('on a full disk no world is created, and the error says why', async () => {
  await expect(ServerProcess.start(['--data', data], 100)).rejects.toThrow('no world can be saved');
});

test('the world.json of an earlier version is imported once', async () => {
  const digests = new Map<number, string>();
  const token = new Sessions(digests).open(1);
  const family = newFamily('10007', 1, { name: '旧友', declaration: '', badgeType: 1001, badgeBase: 2001 });
  const shared = {
    sessions: Object.fromEntries(digests),
    families: { list: [family], lastId: 10007 },
  };
  const old = join(data, 'world.json');
  const friends = { friends: { 990005: { friendShip: 7, isGift: 0, giveTime: 0 } } };
  writeFileSync(old, JSON.stringify({ players: { 1: { profile: { nick: '白舟' }, friends } }, shared }));
  const seen = (world: World) => [
    world.sessions.uidOf(token),
    familyOf(world, world.player(1))?.name,
    friendsOf(world, world.player(1)).get(990005)?.friendShip,
  ];
  expect(await inWorld(seen)).toEqual([1, '旧友', 7]);
  expect(existsSync(old)).toBe(false);
  // The database has entries by now, so this second file must be ignored, and the first token
  // stays valid.
  writeFileSync(old, JSON.stringify({ players: {}, shared: { sessions: { 1: 'another' } } }));
  expect(await inWorld(seen)).toEqual([1, '旧友', 7]);
});

test('a transaction that fails is undone, and a timer that could not be saved is retried', () => {
  const purse = playerData('purse', () => ({ coins: 0 }));
  const notes = worldRecords<string>('notes');
  const world = new World();
  const anna = world.playerOrNew(1);
  notes(world).set('old', 'stays');
  world.clock.after(5, () => purse(anna).coins++);
  const before = JSON.stringify(world.toSave());
  vi.spyOn(console, 'error').mockImplementation(() => {});
  world.save = () => {
    throw new StoreError('full');
  };

  // Makes four kinds of change that are undone in different ways: a new player, a deleted record,
  // an added one and a timer. The key `__proto__` is an ordinary one only because the holder of
  // records has no prototype.
  const work = () => {
    purse(world.playerOrNew(2)).coins = 5;
    notes(world).delete('old');
    notes(world).set('__proto__', 'new');
    world.clock.after(1, () => (purse(anna).coins += 100));
  };
  expect(() => world.runTransaction(work)).toThrow('full');
  world.clock.advance(10);
  expect(JSON.stringify(world.toSave())).toBe(before);

  world.save = vi.fn();
  world.clock.advance(60);
  // One coin means that the failed timer ran again once. With 101, the timer of the undone work
  // would have survived.
  expect(world.save).toHaveBeenCalledExactlyOnceWith([
    { path: ['players', '1', 'purse'], text: '{"coins":1}' },
  ]);
});

test('an error in a repeated timer does not stop the repetition', () => {
  const { clock } = new World();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const ring = vi.fn().mockImplementationOnce(() => {
    throw new Error('this time');
  });
  clock.every(60, ring);
  clock.advance(200);
  // 200 seconds hold three full periods of 60, and the call that throws is one of the three.
  expect(ring).toHaveBeenCalledTimes(3);
});

test('on a full disk timers are retried and logged rarely; once there is room, all that were due have run', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const duties = playerData('duties', () => ({ done: 0, rounds: 0 }));
  const world = new World();
  const anna = world.playerOrNew(1);
  const keep = vi.fn(() => {
    throw new StoreError('full');
  });
  world.save = keep;
  for (let second = 1; second <= 100; second++) world.clock.after(second, () => duties(anna).done++);
  world.clock.every(60, () => duties(anna).rounds++);
  world.clock.advance(3600);
  // The bound is 100 + 60 + 120 + 5 = 285. Retrying each of the 100 timers every 30 seconds would
  // take about 12,000 saves.
  expect(keep.mock.calls.length).toBeLessThan(100 + 60 + 3600 / 30 + 5);
  expect(log.mock.calls.length).toBeLessThan(20);
  world.save = () => {};
  world.clock.advance(40);
  // The rounds missed during the hour are not made up one by one: a single retry stands for them.
  expect(duties(anna)).toEqual({ done: 100, rounds: 1 });
});

test('saved data that no feature uses is logged once', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const diary = playerData('diary', (): Record<string, number> => ({ pages: 0 }));
  playerRecords('penFriends');
  const player = { diary: { pages: 1, sheets: 7, 5: 3 }, journal: {} };
  // The second player needs a copy, because an object that was checked once is not checked again.
  // With a shared object, the test would not show that a repeated warning is held back.
  const world = new World({
    players: { 1: player, 2: structuredClone(player) },
    shared: { lottery: {} },
    records: { 'penFriends of 1': {}, 'rivals of 1': {}, 'rivals of 2': {} },
  });
  // Fields inside an entry are checked at its first access, so `diary.sheets` comes last. The
  // field `5` counts as an id and is not reported.
  for (const uid of [1, 2]) diary(world.player(uid));
  const named = warn.mock.calls.map(([text]) => /'(.+)'/.exec(text)![1]);
  expect(named).toEqual(['journal', 'lottery', 'rivals of', 'diary.sheets']);
});

// Must stay behind the tests that load a saved world: the conflict is remembered for the whole
// module, and from then on `new World(saved)` throws.
test('if two features use one data name, no saved world opens, and the error names the place of the first', () => {
  const make = () => ({});
  const takers = [
    () => playerData('album', make),
    () => worldData('album', make),
    () => worldRecords('album'),
  ];
  // Players, shared data and records have separate registries, so one name fits once into each.
  // `dailyData` shares that of the players and fails below.
  for (const take of takers) take();
  for (const take of [...takers, () => dailyData('album', make)]) expect(take).toThrow('Store.test.ts');
  expect(() => new World(new World().toSave())).toThrow('album');
  expect(() => worldRecords('sessions')).toThrow('already');
});
