import type { Page } from 'playwright-core';
import { DESIGN, type GameHost } from '../../../tests/GameHost';
import type { Player } from '../../../tests/Player';
import { FAST } from '../../../tests/pace';
import { fillIn, LOGIN, signIn } from './signIn';

const LIMITS = { 'login screen': 1_250_000, 'complete garden': 4_000_000 };

const CREATION = 'roleCreate.RoleCreateModule';
const NAMING = `${CREATION}._mcEnterNamePanel.btnSure`;

const KINDS: [kind: string, pattern: RegExp][] = [
  ['scripts', /\.js$/],
  ['fonts', /\.woff2$/],
  ['pictures', /\.(png|jpg|svg)$/],
  ['sounds', /\.(mp3|ogg)$/],
  ['data', /./],
];

/**
 * Counts the downloaded bytes by kind of file, including response headers. The returned map is updated all the time.
 */
async function count(page: Page): Promise<Map<string, number>> {
  const bytes = new Map<string, number>();
  const paths = new Map<string, string>();
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  session.on('Network.responseReceived', ({ requestId, response }) => {
    paths.set(requestId, new URL(response.url).pathname);
  });
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    const path = paths.get(requestId) ?? '';
    if (path.endsWith('/testAccess.js')) return;
    const [kind] = KINDS.find(([, pattern]) => pattern.test(path)) ?? KINDS.at(-1)!;
    bytes.set(kind, (bytes.get(kind) ?? 0) + encodedDataLength);
  });
  return bytes;
}

async function signUp(player: Player): Promise<void> {
  await fillIn(player, '600001');
  await signIn(player);
  await player.skipStoriesUntil(`game.reach('${NAMING}')`);
  await player.tap(NAMING);
  await player.skipStoriesUntil(`game.reach('${CREATION}.btnCreate')`);
  await player.tap(`${CREATION}.btnCreate`);
  await player.skipStoriesUntil('game.ready()');
}

/** Counts the bytes that a new player has to download, with an empty browser cache. */
export async function measureBytes(host: GameHost): Promise<string[]> {
  const player = await host.newPlayer(DESIGN, { ...FAST, hears: true });
  const bytes = await count(player.page);
  const faults: string[] = [];
  const check = (screen: keyof typeof LIMITS) => {
    const total = [...bytes.values()].reduce((sum, each) => sum + each, 0);
    const parts = [...bytes].map(([kind, each]) => `${kind} ${Math.round(each / 1000)}`);
    console.log(`Until the ${screen}: ${Math.round(total / 1000)} kB (${parts.join(', ')})`);
    if (total > LIMITS[screen]) faults.push(`The ${screen} may need at most ${LIMITS[screen] / 1000} kB.`);
  };
  await player.page.goto(host.address);
  await player.waitFor(LOGIN);
  check('login screen');
  await signUp(player);
  // Includes the files that load after the player has arrived. How many of them load before would depend on the time.
  await player.settle();
  check('complete garden');
  await player.page.close();
  return faults;
}
