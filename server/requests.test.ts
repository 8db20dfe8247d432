// Sends made-up values to every request that is answered. For one feature alone:
//   npm test -- server/requests.test.ts -t "server/shop.ts"
import { readFileSync } from 'node:fs';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import type { Requests } from '#pb';
import { DAY } from '#rules/day';
import { HOME_MAP, MAP_TYPE } from '#rules/map';
import { SeededRandom } from '#rules/random';
import type { Tables } from '#rules/tables';
import { importAll } from '../base/importAll';
import { FuzzGenerator } from '../tests/FuzzGenerator';
import { TestClient } from '../tests/TestClient';
import type { Feature } from './core/feature';
import { GameServer } from './core/GameServer';
import { Store } from './core/Store';
import { table } from './core/tables';
import type { World } from './core/World';
import { Disk } from './requests/Disk';
import { Fuzzer } from './requests/Fuzzer';

/** In each round every request of the feature is tried until it is accepted; `ROUNDS=1000` digs deeper. */
const ROUNDS = Number(process.env.ROUNDS ?? 60);
const PAUSES = [0, 0, 0, 5, 60, 3600, DAY];
/** A newcomer and two who have come far. */
const PLAYERS = [7001, 7002, 7003];
/** A Sunday, when clovers can be fetched and those of noon were missed. */
const EVENING = new Date(2026, 5, 28, 18, 30);

const features = [...(await importAll<Feature>(new URL('./', import.meta.url)))]
  .map(
    ([name, { handlers, entry }]) =>
      [`server/${name}.ts`, Object.keys({ ...handlers, ...entry }) as (keyof Requests)[]] as const,
  )
  .filter(([, names]) => names.length > 0);

/** A server that goes on with what is kept there. */
async function startOn(disk: Disk): Promise<GameServer> {
  vi.spyOn(Store, 'open').mockResolvedValue({ store: disk as unknown as Store, saved: disk.read() });
  const server = await GameServer.start({ control: true, data: 'in memory' });
  onTestFinished(() => server.stop());
  return server;
}

async function enter({ world, port }: GameServer, uid: number): Promise<TestClient> {
  const token = world.change(() => world.sessions.open(uid));
  const client = await TestClient.enter(port, token);
  await client.get('enter_map', { type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: String(uid) });
  return client;
}

/** Knows the players, what one of them has, and the tables that the feature names. */
function generatorFor(file: string, world: World): FuzzGenerator {
  const generator = new FuzzGenerator(file);
  generator.learn([...world.players.keys()], 'uid');
  generator.learn(world.player(PLAYERS[1]).data);
  const source = readFileSync(new URL(`../${file}`, import.meta.url), 'utf8');
  for (const [, name] of source.matchAll(/\b(?:row|table)\('(\w+)'/g)) {
    const rows = table(name as keyof Tables);
    generator.learn([...rows.values()]);
    generator.learn([...rows.keys()].map(Number).filter(Number.isFinite), 'id');
  }
  return generator;
}

/** Within a day the world goes on; overnight the machine sleeps, and what falls due happens once. */
function pass(world: World, seconds: number): void {
  if (seconds === DAY) vi.setSystemTime(Date.now() + seconds * 1000);
  world.clock.advance(seconds === DAY ? 0 : seconds);
}

const { random } = Math;
afterEach(() => {
  Math.random = random;
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test.each(features)('%s bears any values, and what it refuses changes nothing', async (file, names) => {
  const seeded = new SeededRandom(file);
  // No spy, which would keep each of millions of calls.
  Math.random = () => seeded.next();
  // Time passes between the requests alone, so no timer rings during one.
  vi.useFakeTimers({ toFake: ['Date'], now: EVENING });
  const errors: string[] = [];
  // All that is thrown and no refusal comes to the log, and so does what the second server does not know.
  for (const way of ['error', 'warn'] as const)
    vi.spyOn(console, way).mockImplementation((...told) => errors.push(String(told.at(-1)?.stack ?? told)));

  const disk = new Disk();
  const first = await startOn(disk);
  first.world.change(() => {
    for (const uid of PLAYERS) {
      const player = first.world.playerOrNew(uid);
      if (uid !== PLAYERS[0]) for (const { advanced } of first.features) advanced?.(first.world, player);
    }
  });
  const generator = generatorFor(file, first.world);
  const neverAccepted = new Set(names);

  const play = async (server: GameServer, rounds: number) => {
    const { world } = server;
    const clients = new Map<number, TestClient>();
    for (const uid of PLAYERS) clients.set(uid, await enter(server, uid));
    const fuzzer = new Fuzzer(server, clients, { generator, random: seeded, disk, errors });
    for (let round = 0; round < rounds; round++) {
      for (const name of names) if (await fuzzer.getsAccepted(name)) neverAccepted.delete(name);
      pass(world, seeded.pick(PAUSES));
      expect(errors).toEqual([]);
      expect(disk.unkept(world), 'changed past its accessor: neither stored nor undone').toEqual([]);
    }
    await server.stop();
  };
  await play(first, ROUNDS / 2);
  // Another server reads what the first one has kept, and goes on.
  await play(await startOn(disk), ROUNDS / 2);
  expect([...neverAccepted], 'never accepted, so server/requests has to prepare a player for them').toEqual(
    [],
  );
});
