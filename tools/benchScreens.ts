// What `npm run bench` measures of screens: the scripts that the first one needs, and what many of them leave behind.
import { rmSync } from 'node:fs';
import type { Browser, Page } from 'playwright-core';
import { GameServer } from '#server/core/GameServer';
import { Player } from '../tests/Player';
import { buildPages, builtPages } from './pages';

const SCRIPT_LIMIT = 600_000;
const ROUNDS = 50;
const MEADOW = 'gallery.MeadowModule';
const SEED = 'gallery.SeedModule';

/** Prints the measures and gives a line for each that goes beyond its limit. */
export async function benchScreens(browser: Browser): Promise<string[]> {
  const dist = await buildPages('bench');
  const server = await GameServer.start({ control: true, pages: builtPages(dist, true) });
  const scripts = await countScripts(browser, `http://127.0.0.1:${server.port}/`);
  console.log(`\nScripts before the first screen: ${Math.round(scripts / 1000)} kB`);

  const player = new Player(await browser.newPage({ viewport: { width: 1334, height: 750 } }));
  await player.enter(`http://127.0.0.1:${server.port}/`, 1);
  const { page } = player;
  await openAndClose(player);
  const once = await countHeld(page);
  for (let round = 1; round < ROUNDS; round++) await openAndClose(player);
  const often = await countHeld(page);
  console.log(`\nHeld after three screens were opened and closed once, and ${ROUNDS} times:`);
  const grown = listGrown(once, often);

  await page.close();
  await server.stop();
  rmSync(dist, { recursive: true, force: true });
  return [
    ...(scripts > SCRIPT_LIMIT
      ? [`The first screen may need at most ${SCRIPT_LIMIT / 1000} kB of scripts.`]
      : []),
    ...grown.map((name) => `Closed screens still hold ${name}.`),
  ];
}

/** The bytes of all scripts that the login screen takes. */
async function countScripts(browser: Browser, address: string): Promise<number> {
  const page = await browser.newPage();
  const sizes: Promise<number>[] = [];
  page.on('requestfinished', (request) => {
    if (request.resourceType() !== 'script' || request.url().endsWith('/door.js')) return;
    sizes.push(request.sizes().then(({ responseBodySize }) => responseBodySize));
  });
  await page.goto(address);
  await page.waitForFunction(() => window.game?.where('login2.LoginModule'));
  const bytes = (await Promise.all(sizes)).reduce((sum, size) => sum + size);
  await page.close();
  return bytes;
}

async function openAndClose(player: Player): Promise<void> {
  await player.waitForModules();
  await player.open(MEADOW);
  for (const button of [`${MEADOW}.btnPopup`, `${SEED}.btnAsk`, 'dialog.btnSure']) await player.tap(button);
  await player.waitForModules(MEADOW, SEED);
  await player.tap(`${SEED}.btnClose`);
  await player.waitForModules(MEADOW);
  await player.tap(`${MEADOW}.btnClose`);
  await player.waitForModules();
}

/** Prints two counts of what is held, and gives the names of what has become more. */
export function listGrown(before: Record<string, number>, after: Record<string, number>): string[] {
  for (const [name, count] of Object.entries(before))
    console.log(`  ${name.padEnd(10)} ${String(count).padStart(5)} ${String(after[name]).padStart(5)}`);
  return Object.keys(before).filter((name) => after[name] > before[name]);
}

/** Everything alive after a clean-up: nodes also when they hang nowhere, textures on the graphics card. */
export async function countHeld(page: Page): Promise<Record<string, number>> {
  await page.waitForTimeout(2000);
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const evaluate = async (expression: string) =>
    (await session.send('Runtime.evaluate', { expression })).result.objectId!;
  const prototypeObjectId = await evaluate('Object.getPrototypeOf(Object.getPrototypeOf(game.stage))');
  const { objects } = await session.send('Runtime.queryObjects', { prototypeObjectId });
  const { result } = await session.send('Runtime.callFunctionOn', {
    objectId: objects.objectId,
    functionDeclaration: 'function () { return this.length; }',
    returnByValue: true,
  });
  await session.detach();
  const held: Record<string, number> = await page.evaluate('game.held()');
  const textures: number = await page.evaluate(
    'game.stage.renderer.texture.managedTextures.filter(Boolean).length',
  );
  return { ...held, nodes: result.value, textures };
}
