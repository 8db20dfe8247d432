import { dirname } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Browser } from 'playwright-core';

export interface Cell {
  title: string;
  /** The path of the image file. */
  picture?: string;
  failure?: string;
}

const WIDTH = 2000;
const STYLE = `body{display:grid;gap:8px;margin:8px;font:20px sans-serif}
  figure{margin:0;min-width:0}img{width:100%;display:block}b{color:#c33}`;

const escaped = (text: string) => text.replace(/[&<]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Saves an image that shows many pictures side by side, each with its title and error message. */
export async function saveContactSheet(browser: Browser, path: string, cells: Cell[], columns: number) {
  const figures = cells.map(({ title, picture, failure = '' }) => {
    const image = picture ? `<img src="${pathToFileURL(picture)}">` : '';
    const [reason] = failure.split('\n');
    return `<figure><figcaption>${escaped(title)} <b>${escaped(reason)}</b></figcaption>${image}</figure>`;
  });
  const page = await browser.newPage({ viewport: { width: WIDTH, height: 100 } });
  const grid = `body{grid-template-columns:repeat(${columns},1fr)}`;
  // Only a page with a `file:` address can load image files.
  await page.goto(pathToFileURL(dirname(path)).href);
  await page.setContent(`<style>${STYLE}${grid}</style>${figures.join('')}`);
  await page.screenshot({ path, fullPage: true, timeout: 120_000 });
  await page.close();
}
