// Sends random values to all requests of each feature. To test a single feature:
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

/**
 * Number of rounds for each feature. In a round, each request of the feature is sent with different values until the
 * server accepts it, or for a few tries. `ROUNDS=1000` searches for longer.
 */
const ROUNDS = Number(process.env.ROUNDS ?? 60);
const PAUSES = [0, 0, 0, 5, 60, 3600, DAY];
/** Ids of a new player and two advanced ones. */
const PLAYERS = [7001, 7002, 7003];
/** A Sunday evening, when the evening stamina can be claimed and the noon stamina was missed. */
const EVENING = new Date(2026, 5, 28, 18, 30);

const features = [...(await importAll<Feature>(new URL('./', import.meta.url)))]
  .map(
    ([name, { handlers, entry }]) =>
      [`server/${name}.ts`, Object.keys({ ...handlers, ...entry }) as (keyof Requests)[]] as const,
  )
  .filter(([, names]) => names.length > 0);

/** Starts a server with the world that is saved on `disk`. */
async function startOn(disk: Disk): Promise<GameServer> {
  vi.spyOn(Store, 'open').mockResolvedValue({ store: disk as unknown as Store, saved: disk.read() });
  const server = await GameServer.start({ control: true, data: 'in memory' });
  onTestFinished(() => server.stop());
  return server;
}

async function enter({ world, port }: GameServer, uid: number): Promise<TestClient> {
  const token = world.runTransaction(() => world.sessions.open(uid));
  const client = await TestClient.enter(port, token);
  await client.get('enter_map', { type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: String(uid) });
  return client;
}

/** Returns a generator that knows the player ids, one player's data, and the tables that the feature reads. */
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

/** Advances the time. A whole day passes as if the machine was asleep: the clock jumps, and each timer runs once. */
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

test.each(features)('%s handles random values, and refused requests change nothing', async (file, names) => {
  const seeded = new SeededRandom(file);
  // Replace `Math.random` without a spy, because a spy would record millions of calls.
  Math.random = () => seeded.next();
  // With a fixed time, no timer runs during a request.
  vi.useFakeTimers({ toFake: ['Date'], now: EVENING });
  const errors: string[] = [];
  // Collect everything that the server logs: errors other than refusals, and a warning if the second server does not
  // know some saved data.
  for (const way of ['error', 'warn'] as const)
    vi.spyOn(console, way).mockImplementation((...told) => errors.push(String(told.at(-1)?.stack ?? told)));

  const disk = new Disk();
  const first = await startOn(disk);
  first.world.runTransaction(() => {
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
      expect(disk.unsavedPaths(world), 'changed without its accessor, so neither stored nor undone').toEqual(
        [],
      );
    }
    await server.stop();
  };
  await play(first, ROUNDS / 2);
  // A second server continues with the world that the first one has saved.
  await play(await startOn(disk), ROUNDS / 2);
  expect([...neverAccepted], 'never accepted, so server/requests has to prepare a player for them').toEqual(
    [],
  );
});
