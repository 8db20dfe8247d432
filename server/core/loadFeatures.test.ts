/*
 * Starts real servers with made-up features, to check that a failing or duplicate feature does not
 * keep the others from working. `startWith` replaces the result of the next `importAll`, and the
 * tests then look at the server's behaviour and at what went to `console.error`.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { importAll } from '../../base/importAll';
import type { Feature } from './feature';
import { GameServer } from './GameServer';
import { playerData } from './World';

vi.mock('../../base/importAll', { spy: true });

const log = vi.spyOn(console, 'error').mockImplementation(() => {});

beforeEach(() => void vi.stubEnv('CI', ''));

async function startWith(features: Record<string, Feature>): Promise<GameServer> {
  // Must come before the start, which loads the features. The order of the object's keys decides
  // which feature is first.
  vi.mocked(importAll).mockResolvedValueOnce(new Map(Object.entries(features)));
  const server = await GameServer.start();
  onTestFinished(() => server.stop());
  return server;
}

test('if two features answer the same request, the first one is used and the second is logged', async () => {
  const answering = (uid: number, way: 'entry' | 'handlers'): Feature => ({
    routes: { '/login/test': () => ({ body: { uid, token: '' } }) },
    [way]: { get_user_info: () => ({}) },
  });
  const { port } = await startWith({ first: answering(1, 'handlers'), second: answering(2, 'entry') });
  const answer = await fetch(`http://127.0.0.1:${port}/login/test`, { method: 'POST' });
  expect(await answer.json()).toMatchObject({ body: { uid: 1 } });
  for (const name of ['/login/test', 'get_user_info'])
    expect(log).toHaveBeenCalledWith(expect.stringContaining(name));
});

test('if the start of a feature fails, its changes are undone and all others start', async () => {
  const seeds = playerData('seeds', () => ({ sown: 0 }));
  const heard: string[] = [];
  const starting = (name: string, fault?: Error): Feature => ({
    start(world) {
      // Changes data, a listener and a timer before the fault, so the undoing must cover all
      // three.
      seeds(world.playerOrNew(1)).sown++;
      world.onPlayerAction(() => heard.push(name));
      world.clock.after(1, () => heard.push(name));
      if (fault) throw fault;
    },
  });
  const { world } = await startWith({
    broken: starting('broken', new Error('half-way')),
    sound: starting('sound'),
  });
  world.emitAction(world.player(1), 'pay');
  world.clock.advance(2);
  // One `sound` comes from the action and one from the timer. `sown` is 1, since the increment by
  // `broken` was undone.
  expect([heard, seeds(world.player(1)).sown]).toEqual([['sound', 'sound'], 1]);
  expect(log).toHaveBeenCalledWith(expect.stringContaining('half-way'));
});
