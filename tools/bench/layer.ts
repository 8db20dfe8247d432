// Measures how much longer a frame takes with the engine layer than with plain PixiJS. Also counts the draw calls and
// texture uploads of the component gallery.
import { startBenchServer } from '../benchServer';
import { launchBrowser } from '../browser';
import type * as layerPage from './page/layer';

/**
 * A ratio of 1.04 passes and 1.06 is reported. Only this ratio can fail the bench; the list and
 * gallery counts are just printed.
 */
const LIMIT = 1.05;
const PAGE = '/tools/bench/page/layer.ts';

export default async function layer(): Promise<string[]> {
  const server = await startBenchServer({});
  const address = `http://127.0.0.1:${server.port}`;
  const browser = await launchBrowser();
  const page = await browser.newPage({ viewport: { width: 1334, height: 750 } });
  page.setDefaultTimeout(120_000);

  // Answers with a blank document on the server's own origin, so the module path imported below
  // resolves to the server while no other script runs in the page.
  await page.route('**/empty', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }),
  );
  await page.goto(`${address}/empty`);
  const { ratio, list } = await page.evaluate(async (path) => {
    const module: typeof layerPage = await import(path);
    return { ratio: await module.measureLayer(), list: module.countList() };
  }, PAGE);
  console.log(`1,000 moving pictures: the layer takes ${ratio.toFixed(2)} times as long as plain PixiJS`);
  console.log(`A list of 1,000 rows with 10 in view: ${list.cells} cells, ${list.masks} mask`);

  console.log('The gallery:');
  await page.goto(`${address}/gallery.html`);
  // Waits until the gallery page has set its section names, then copies them out of the browser.
  const sections = await page.waitForFunction(() => window.gallery).then((names) => names.jsonValue());
  for (const section of sections) {
    // Going from one `/empty#…` address to another changes only the hash and loads no new
    // document. Without this stop, the next section would find the gallery module already imported
    // and the WebGL functions still wrapped by the previous count.
    await page.goto('about:blank');
    await page.goto(`${address}/empty#${section}`);
    const { draws, uploads } = await page.evaluate(async (path) => {
      const module: typeof layerPage = await import(path);
      return module.countGallery();
    }, PAGE);
    console.log(
      `  ${section.padEnd(12)} ${String(draws).padStart(4)} draw calls a frame, ${uploads} uploads`,
    );
  }

  await browser.close();
  await server.stop();
  return ratio > LIMIT ? [`The layer may take at most ${LIMIT} times as long as plain PixiJS.`] : [];
}
