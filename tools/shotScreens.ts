// Signs in at a local server of its own and pictures screens, opened by name.
import { mkdirSync, rmSync } from 'node:fs';
import type { Browser } from 'playwright-core';
import { GameServer } from '#server/core/GameServer';
import { Player } from '../tests/Player';
import { buildPages, builtPages } from './pages';

/**
 * The suffix goes into the file name, so each entry needs its own, or a later picture would
 * overwrite an earlier one. `shootAll` uses the first entry alone.
 */
const SIZES = [
  { width: 1334, height: 750, suffix: '' },
  { width: 1624, height: 750, suffix: '-wide' },
];
/** For pictures that come late, and whatever moves when a screen opens. */
const TO_SETTLE = 2500;

interface Size {
  width: number;
  height: number;
}

/**
 * The server and the built pages last only until the promise of `work` settles, so `work` must
 * await all that it does with them. Each call of `enter` opens a new page of the given size and
 * signs in there.
 */
async function atServer(browser: Browser, work: (enter: (size: Size) => Promise<Player>) => Promise<void>) {
  const dist = await buildPages('shot');
  const server = await GameServer.start({ control: true, pages: builtPages(dist, true) });
  try {
    await work(async (viewport) => Player.enter(await browser.newPage({ viewport }), server.port, 1));
  } finally {
    await server.stop();
    rmSync(dist, { recursive: true, force: true });
  }
}

/** Saves a screen in the design's size and on a wide display. */
export function shootScreen(browser: Browser, folder: string, name: string, datum: unknown): Promise<void> {
  return atServer(browser, async (enter) => {
    mkdirSync(folder, { recursive: true });
    for (const { suffix, ...size } of SIZES) {
      const player = await enter(size);
      const names: string[] = await player.page.evaluate('game.names()');
      if (!names.includes(name)) {
        console.error(`There is no screen ${name}. There are: ${names.join(', ')}`);
        // Sets the code instead of exiting at once, so that `atServer` still stops its server and
        // deletes the build.
        process.exitCode = 1;
        return;
      }
      await player.open(name, datum);
      await player.page.waitForTimeout(TO_SETTLE);
      const path = `${folder}/${name}${suffix}.png`;
      await player.page.screenshot({ path });
      console.log(path);
    }
  });
}

/** Saves one sheet with a small picture of every screen, or of why it did not open. */
export function shootAll(browser: Browser, folder: string): Promise<void> {
  return atServer(browser, async (enter) => {
    const player = await enter(SIZES[0]);
    const names: string[] = await player.page.evaluate('game.names()');
    const cells: string[] = [];
    for (const name of names) {
      // Turns a rejection into text. One screen that fails to open then gets a caption with the
      // reason, and the loop goes on to the next.
      const failure = await player.open(name).then(
        () => '',
        (error) => String(error.message),
      );
      await player.page.waitForTimeout(TO_SETTLE);
      const picture = await player.page.screenshot({ type: 'jpeg', quality: 85 });
      // Holds the picture itself, so the sheet needs neither image files nor the server.
      const source = `data:image/jpeg;base64,${picture.toString('base64')}`;
      cells.push(`<figure><img src="${source}"><figcaption>${name} <b>${failure}</b></figcaption></figure>`);
      // All screens share one player, so each must be gone before the next opens.
      await player.page.evaluate('game.closeAll()');
      await player.waitForModules();
    }
    // Margins and gaps take 50 of the 2040 pixels, which leaves four columns of 497.5. A picture
    // of 1334 × 750 shrinks to a height of about 280.
    const sheet = await browser.newPage({ viewport: { width: 2040, height: 800 } });
    await sheet.setContent(
      `<style>body{display:grid;grid-template-columns:repeat(4,1fr);gap:10px;margin:10px;font:18px sans-serif}
       figure{margin:0}img{width:100%}b{color:#c33}</style>${cells.join('')}`,
    );
    mkdirSync(folder, { recursive: true });
    // Without `fullPage`, the sheet would be cut off at 800 pixels.
    await sheet.screenshot({ path: `${folder}/all.png`, fullPage: true });
    console.log(`${folder}/all.png`);
  });
}
