// Saves pictures into shots/: of a screen by its name, of all screens on one sheet, or of the gallery of components.
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { type Browser, chromium } from 'playwright-core';
import { BROWSER_ARGS, findBrowser } from './browser';
import { startDevServer } from './devServer';
import { generate } from './generate';

const FOLDER = 'shots';

async function shootGallery(browser: Browser): Promise<void> {
  const server = await startDevServer({}, false);
  const page = await browser.newPage({ viewport: { width: 1334, height: 750 } });
  page.setDefaultTimeout(120_000);
  page.on('pageerror', (error) => console.error('in the page:', error));
  const address = `http://127.0.0.1:${server.port}/gallery.html`;
  await page.goto(address);
  const sections = await page.waitForFunction(() => window.gallery).then((names) => names.jsonValue());
  mkdirSync(FOLDER, { recursive: true });
  for (const section of sections) {
    await page.goto(`${address}#${section}`);
    await page.waitForTimeout(3000);
    await page.screenshot({ path: `${FOLDER}/gallery-${section}.png` });
    console.log(`${FOLDER}/gallery-${section}.png`);
  }
  await server.stop();
}

/** A datum is JSON, or else a text. */
function parse(datum: string | undefined): unknown {
  try {
    return datum && JSON.parse(datum);
  } catch {
    return datum;
  }
}

const { values, positionals } = parseArgs({
  options: { all: { type: 'boolean', default: false } },
  allowPositionals: true,
});
const [name, datum] = positionals;
generate();
const { shootAll, shootScreen } = await import('./shotScreens');
const browser = await chromium.launch({ executablePath: findBrowser(), args: BROWSER_ARGS });
if (values.all) await shootAll(browser, FOLDER);
else if (name) await shootScreen(browser, FOLDER, name, parse(datum));
else await shootGallery(browser);
await browser.close();
