// Sends made-up values to every request that is answered. For one feature alone:
//   npm test -- server/requests.test.ts -t "server/shop.ts"
import { readFileSync } from 'node:fs';
import type { Type } from 'protobufjs';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { pb } from '#pb';
import { Chance } from '#rules/chance';
import { MAP_TYPE } from '#rules/map';
import type { Tables } from '#rules/tables';
import { importAll } from '../base/importAll';
import { Caller, decoded } from '../tests/Caller';
import { Inventor } from '../tests/Inventor';
import type { Holder, Path } from './core/Change';
import type { Feature } from './core/feature';
import { GameServer } from './core/GameServer';
import { table } from './core/tables';
import type { World } from './core/World';
import { HOME_MAP } from './map';

/** In each round every request of the feature is tried until it is accepted; `ROUNDS=1000` digs deeper. */
const ROUNDS = Number(process.env.ROUNDS ?? 60);
const MOST_TRIES = 12;
const PAUSES = [0, 0, 0, 5, 60, 3600, 90000];
/** A newcomer and two who have come far. */
const PLAYERS = [7001, 7002, 7003];
/** The names under which stored numbers may be negative: none of them counts anything. */
const SIGNED = new Set(['clientData', 'x', 'y', 'row', 'col']);

/** Where a value is not what JSON keeps, or no count. */
function flaws(value: unknown, path: Path): string[] {
  const flaw = () => [`${path.join('.')} is ${String(value)}`];
  if (typeof value === 'number')
    return Number.isFinite(value) && (value >= 0 || path.some((name) => SIGNED.has(name))) ? [] : flaw();
  if (typeof value !== 'object' || value === null) return [];
  if (![Object.prototype, Array.prototype, null].includes(Object.getPrototypeOf(value))) return flaw();
  return Object.entries(value).flatMap(([name, each]) => flaws(each, [...path, name]));
}

/** Every stored value as JSON, by its path. */
function contents(world: World): Map<string, string> {
  const { players, records, shared } = world.toSave();
  const texts = (holder: Holder, place: string) =>
    Object.entries(holder).map(([name, value]) => [`${place}/${name}`, JSON.stringify(value)] as const);
  return new Map([
    ...Object.entries(players).flatMap(([uid, data]) => texts(data, `players/${uid}`)),
    ...Object.entries(records).flatMap(([kind, byKey]) => texts(byKey, `records/${kind}`)),
    ...texts(shared, 'shared'),
  ]);
}

/** Stands in for the disk, and looks at all that is written to it. */
function watchDisk(world: World, faults: string[]) {
  const disk = { texts: contents(world), changes: 0 };
  world.keep = (writes) => {
    disk.changes++;
    const saved = world.toSave();
    for (const { path, text } of writes) {
      if (text === undefined) disk.texts.delete(path.join('/'));
      else disk.texts.set(path.join('/'), text);
      faults.push(
        ...flaws(
          path.reduce((holder: any, name) => holder[name], saved),
          path,
        ),
      );
    }
  };
  return disk;
}

async function enter({ world, features, port }: GameServer, uid: number): Promise<Caller> {
  const player = world.playerOrNew(uid);
  if (uid !== PLAYERS[0]) for (const { advanced } of features) advanced?.(world, player);
  const caller = await Caller.enter(port, world.sessions.open(uid));
  await caller.get('enter_map', { type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: String(uid) });
  return caller;
}

/** Knows the players, what one of them has, and the tables that the feature names. */
function inventorFor(file: string, world: World): Inventor {
  const inventor = new Inventor(file);
  inventor.learn([...world.players.keys()], 'uid');
  inventor.learn(world.player(PLAYERS[1]).data);
  const source = readFileSync(new URL(`../${file}`, import.meta.url), 'utf8');
  for (const [, name] of source.matchAll(/\b(?:row|table)\('(\w+)'/g)) {
    const rows = table(name as keyof Tables);
    inventor.learn([...rows.values()]);
    inventor.learn([...rows.keys()].map(Number).filter(Number.isFinite), 'id');
  }
  return inventor;
}

const features = [...(await importAll<Feature>(new URL('./', import.meta.url)))]
  .map(
    ([name, { handlers, entry }]) => [`server/${name}.ts`, Object.keys({ ...handlers, ...entry })] as const,
  )
  .filter(([, names]) => names.length > 0);

const { random } = Math;
afterEach(() => {
  Math.random = random;
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test.each(features)('%s bears any values, and what it refuses changes nothing', async (file, names) => {
  const chance = new Chance(file);
  // No spy, which would keep each of millions of calls.
  Math.random = () => chance.next();
  // Time passes between the rounds alone, so no timer rings during a request.
  vi.useFakeTimers({ toFake: ['Date'] });
  const server = await GameServer.start({ control: true });
  onTestFinished(() => server.stop());
  const { world } = server;
  const callers: Caller[] = [];
  for (const uid of PLAYERS) callers.push(await enter(server, uid));
  const inventor = inventorFor(file, world);
  const faults: string[] = [];
  const disk = watchDisk(world, faults);
  // All that is thrown and no refusal comes to the log.
  vi.spyOn(console, 'error').mockImplementation((...told) => faults.push(String(told.at(-1)?.stack ?? told)));

  const isAccepted = async (name: string) => {
    const fields = inventor.message((pb as unknown as Record<string, { $type: Type }>)[`cs_${name}`].$type);
    const { changes } = disk;
    const reply = await chance.pick(callers).ask(name, fields);
    if (reply.head.ret === 0) inventor.learn(decoded(reply));
    else if (disk.changes > changes) faults.push('it was refused and yet stored something');
    if (faults.length > 0) expect.fail(`${name} ${JSON.stringify(fields)}\n${faults.join('\n')}`);
    return reply.head.ret === 0;
  };

  for (let round = 0; round < ROUNDS; round++) {
    for (const name of names)
      for (let tries = 0; tries < MOST_TRIES; tries++) if (await isAccepted(name)) break;
    world.clock.advance(chance.pick(PAUSES));
    for (const [path, text] of contents(world))
      if (disk.texts.get(path) !== text)
        faults.push(`${path} was changed past its accessor: neither stored nor undone`);
    expect(faults).toEqual([]);
  }
});
