// Measures how long a frame takes in a crowded home, and whether changes between maps leak memory.
import { startBenchServer } from '../benchServer';
import { launchBrowser } from '../browser';
import { countLiveObjects, listGrown } from '../countLiveObjects';
import type * as gardenPage from './page/garden';

const UID = 1;
const EXPERIENCE = 9900007;
const LIMIT = 1.25;
const ROUNDS = 10;
const PAGE = '/tools/bench/page/garden.ts';

export default async function garden(): Promise<string[]> {
  const browser = await launchBrowser();
  const server = await startBenchServer({ control: true });
  const address = `http://127.0.0.1:${server.port}`;
  const player = { uid: UID, bags: { items: { [EXPERIENCE]: 500 } } };
  await fetch(`${address}/control/player`, { method: 'POST', body: JSON.stringify(player) });
  // A small window, so that the time for drawing pixels does not hide the cost of the engine layer.
  const page = await browser.newPage({ viewport: { width: 334, height: 188 } });
  page.setDefaultTimeout(120_000);
  await page.goto(`${address}/?uid=${UID}&auto`);
  await page.waitForFunction('window.game?.ready()');
  const changeMaps = (rounds: number) =>
    page.evaluate(
      async ([path, count]) => {
        const module: typeof gardenPage = await import(path as string);
        await module.changeMaps(count as number);
      },
      [PAGE, rounds] as const,
    );

  // Enough rounds to load every picture that is chosen at random.
  await changeMaps(10);
  const before = await countLiveObjects(page);
  await changeMaps(ROUNDS);
  const after = await countLiveObjects(page);
  const grown = listGrown(`In memory after ${ROUNDS * 3} more changes between maps`, before, after);

  const { ratio, draws, pictures } = await page.evaluate(async (path) => {
    const module: typeof gardenPage = await import(path);
    return module.measureGarden();
  }, PAGE);
  console.log(`A home with 300 items and 30 people, ${pictures} pictures: ${draws} draw calls,`);
  console.log(`${ratio.toFixed(2)} times as long a frame as plain PixiJS`);
  await browser.close();
  await server.stop();
  return [
    ...grown.map((name) => `After changes between maps, more ${name} than before stay in memory.`),
    ...(ratio > LIMIT
      ? [`A frame of a crowded home may take at most ${LIMIT} times as long as in plain PixiJS.`]
      : []),
  ];
}
