// Measures how long a frame takes in a fight of six against six, and whether battles leak memory.
import { FULL_LINEUP } from '../../tests/inBattle';
import { startBenchServer } from '../benchServer';
import { launchBrowser } from '../browser';
import { countLiveObjects, listGrown } from '../countLiveObjects';
import type * as battlePage from './page/battle';

const UID = 1;
const CLOVER = 9900006;
/**
 * The highest accepted ratio of the frame time in a battle to that in plain PixiJS. A ratio of
 * 1.15 still passes, while 1.2 is reported.
 */
const LIMIT = 1.15;
const BATTLES = 20;
const PAGE = '/tools/bench/page/battle.ts';

/**
 * Prepares one player on a fresh server, looks for leaks over a series of battles, and then
 * measures the frame time. Returns one message for each fault, so an empty list means that all
 * limits were kept.
 */
export default async function battle(): Promise<string[]> {
  const browser = await launchBrowser();
  const server = await startBenchServer({ control: true });
  const address = `http://127.0.0.1:${server.port}`;
  const bags = { items: { [CLOVER]: 999 } };
  const player = { uid: UID, advanced: true, lineup: FULL_LINEUP, battle: { seed: 7 }, bags };
  // The player is stored before the page opens, so the game already starts with the full lineup
  // and the fixed seed.
  await fetch(`${address}/control/player`, { method: 'POST', body: JSON.stringify(player) });
  // A small window, so that the time for drawing pixels does not hide the cost of the engine layer.
  const page = await browser.newPage({ viewport: { width: 334, height: 188 } });
  page.setDefaultTimeout(120_000);
  page.on('pageerror', (error) => console.error(error));
  await page.goto(`${address}/?uid=${UID}&auto`);
  await page.waitForFunction('window.game?.ready()');
  // The module is imported inside the page, by its path on the server. The type import above gives
  // only its types to this process.
  const fight = (times: number) =>
    page.evaluate(
      async ([path, battles]) => {
        const module: typeof battlePage = await import(path);
        await module.fight(battles);
      },
      [PAGE, times] as const,
    );

  // The first battle loads what later ones reuse. Counting after it keeps those objects from
  // looking like a leak.
  await fight(1);
  const before = await countLiveObjects(page);
  // Nineteen more battles make twenty in total, as the message says.
  await fight(BATTLES - 1);
  const grown = listGrown(
    `In memory after ${BATTLES} battles, compared with one`,
    before,
    await countLiveObjects(page),
  );

  const { ratio, draws, pictures } = await page.evaluate(async (path) => {
    const module: typeof battlePage = await import(path);
    return module.measureBattle();
  }, PAGE);
  console.log(`Six against six at speed 5, up to ${pictures} pictures: at most ${draws} draw calls,`);
  console.log(`${ratio.toFixed(2)} times as long a frame as plain PixiJS`);
  await browser.close();
  await server.stop();
  return [
    ...grown.map((name) => `After battles have ended, more ${name} than before stay in memory.`),
    ...(ratio > LIMIT
      ? [`A frame of a battle may take at most ${LIMIT} times as long as in plain PixiJS.`]
      : []),
  ];
}
