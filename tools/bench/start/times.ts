import { DESIGN, type GameHost } from '../../../tests/GameHost';
import type { Pace } from '../../../tests/pace';
import { watchStart } from '../../../tests/watchStart';
import { SlowLine } from './SlowLine';
import { fillIn, LOGIN, PASSWORD, signIn } from './signIn';

/**
 * Limits on how many times as long each part takes on the slow connection. They are a third above the usual results on
 * a fast computer. On a slower one, the ratios are smaller, because the computer's own work takes longer.
 */
const LIMITS = {
  'Into the garden, first visit': 1.8,
  'Into the garden, later visits': 1.4,
  'Until the login screen, first visit': 1.8,
  'Until the login screen, later visits': 1.4,
  'From 登录 to the garden, first visit': 1.6,
  'From 登录 to the garden, later visits': 1.6,
};
type Part = keyof typeof LIMITS;

/** Normal speed, because the progress bar and the fades are a part of the time that players wait. */
const PACE: Pace = { draws: 'none', speed: 1 };
const ROUNDS = 3;
const UID = 1001;
const FIRST_ACCOUNT = 600100;

/** Compares the start of the game without delay and on a slow connection, for a player at level 60. */
export async function measureTimes(host: GameHost): Promise<string[]> {
  const line = await SlowLine.open(host.server.port);
  const faults = new Set<string>();
  const shortest = new Map<string, number>();
  await host.control('player', { uid: UID, advanced: true });
  // The first visit makes the server draw and compress all files.
  await visit(host, host.address, FIRST_ACCOUNT, faults);
  for (let round = 1; round <= ROUNDS; round++)
    for (const address of [host.address, `http://127.0.0.1:${line.port}/`]) {
      const account = FIRST_ACCOUNT + 2 * round + (address === host.address ? 0 : 1);
      for (const [part, time] of await visit(host, address, account, faults)) {
        const key = address + part;
        shortest.set(key, Math.min(time, shortest.get(key) ?? time));
      }
    }
  for (const part of Object.keys(LIMITS) as Part[]) {
    const fast = shortest.get(host.address + part)!;
    const slow = shortest.get(`http://127.0.0.1:${line.port}/${part}`)!;
    const ratio = slow / fast;
    const seconds = (time: number) => (time / 1000).toFixed(1);
    console.log(`${part}: ${seconds(fast)} s, slow connection ${seconds(slow)} s, ratio ${ratio.toFixed(2)}`);
    if (ratio > LIMITS[part]) faults.add(`${part}: the ratio may be at most ${LIMITS[part]}.`);
  }
  line.close();
  return [...faults];
}

/** Visits the game twice without the login and twice with it. Returns how long each part took. */
async function visit(
  host: GameHost,
  address: string,
  account: number,
  faults: Set<string>,
): Promise<[Part, number][]> {
  const times: [Part, number][] = [];
  const measure = async (part: Part, work: Promise<unknown>) => {
    const since = performance.now();
    await work;
    times.push([part, performance.now() - since]);
  };

  const visitor = await host.newPlayer(DESIGN, PACE);
  watchStart(visitor.page, faults);
  for (const visits of ['first visit', 'later visits'] as const) {
    await measure(`Into the garden, ${visits}`, visitor.enter(address, UID));
    await visitor.settle();
  }
  await visitor.page.context().close();

  const body = new URLSearchParams({ account: String(account), passwd: PASSWORD });
  await fetch(`${host.address}UserIdentity/authenticate`, { method: 'POST', body });
  await host.control('player', { uid: account, advanced: true });
  const player = await host.newPlayer(DESIGN, PACE);
  for (const visits of ['first visit', 'later visits'] as const) {
    const open = async () => {
      await player.page.goto(address, { waitUntil: 'commit' });
      await player.waitFor(`${LOGIN}.boxStart`);
    };
    await measure(`Until the login screen, ${visits}`, open());
    await fillIn(player, visits === 'first visit' ? String(account) : '');
    // A person types for so long that all files have loaded.
    await player.settle();
    const enter = async () => {
      await signIn(player);
      await player.page.waitForFunction('window.game.ready()');
    };
    await measure(`From 登录 to the garden, ${visits}`, enter());
    await player.settle();
  }
  await player.page.context().close();
  return times;
}
