// Measures what the engine layer costs over bare PixiJS, and counts what the gallery asks of the graphics card
// and what screens leave behind.
import { chromium } from 'playwright-core';
import type * as benchPage from './benchPage';
import { BROWSER_ARGS, findBrowser } from './browser';
import { startDevServer } from './devServer';

const LIMIT = 1.15;

const server = await startDevServer({}, false);
const address = `http://127.0.0.1:${server.port}`;
const browser = await chromium.launch({ executablePath: findBrowser(), args: BROWSER_ARGS });
const page = await browser.newPage({ viewport: { width: 1334, height: 750 } });

await page.route('**/empty', (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
await page.goto(`${address}/empty`);
const { ratio, list } = await page.evaluate(async (path) => {
  const module: typeof benchPage = await import(path);
  return { ratio: await module.measureLayer(), list: module.countList() };
}, '/tools/benchPage.ts');
console.log(`\n1,000 moving pictures: the layer takes ${ratio.toFixed(2)} times as long as bare PixiJS`);
console.log(`A list of 1,000 rows with 10 in view: ${list.cells} cells, ${list.masks} mask`);

console.log('\nThe gallery:');
await page.goto(`${address}/gallery.html`);
const sections = await page.waitForFunction(() => window.gallery).then((names) => names.jsonValue());
for (const section of sections) {
  await page.goto('about:blank');
  await page.goto(`${address}/empty#${section}`);
  const { draws, uploads } = await page.evaluate(async (path) => {
    const module: typeof benchPage = await import(path);
    return module.countGallery();
  }, '/tools/benchPage.ts');
  console.log(`  ${section.padEnd(12)} ${String(draws).padStart(4)} draw calls a frame, ${uploads} uploads`);
}

await server.stop();
const { benchScreens } = await import('./benchScreens');
const { benchGarden } = await import('./benchGarden');
const faults = [...(await benchScreens(browser)), ...(await benchGarden(browser))];
await browser.close();
if (ratio > LIMIT) faults.push(`The layer may take at most ${LIMIT} times as long.`);
for (const fault of faults) console.error(`\n${fault}`);
process.exitCode = faults.length > 0 ? 1 : 0;
