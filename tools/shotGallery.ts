// Saves a screenshot of each section of the component gallery.
import { mkdirSync } from 'node:fs';
import { launchBrowser } from './browser';
import { startDevServer } from './devServer';

const FOLDER = 'shots/components';

export async function shootGallery(): Promise<void> {
  const server = await startDevServer({});
  const browser = await launchBrowser();
  const page = await browser.newPage({ viewport: { width: 1334, height: 750 } });
  // Playwright's own limit is 30 seconds; this allows two minutes for loading the page and its
  // list of sections.
  page.setDefaultTimeout(120_000);
  page.on('pageerror', (error) => console.error('in the page:', error));
  const address = `http://127.0.0.1:${server.port}/gallery.html`;
  await page.goto(address);
  // Waits until the page has set `window.gallery`, which holds the names of the sections.
  const sections = await page.waitForFunction(() => window.gallery).then((names) => names.jsonValue());
  mkdirSync(FOLDER, { recursive: true });
  for (const section of sections) {
    // Only the part after `#` changes, so the browser does not reload the page; the gallery itself
    // must react to it.
    await page.goto(`${address}#${section}`);
    await page.waitForTimeout(3000);
    await page.screenshot({ path: `${FOLDER}/${section}.png` });
    console.log(`${FOLDER}/${section}.png`);
  }
  await browser.close();
  await server.stop();
}
