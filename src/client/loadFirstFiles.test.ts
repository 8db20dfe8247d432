/*
 * Compares the file paths written in the page with the resources that the browser really requests
 * at the start, so neither list can change alone.
 */
import { expect, test, vi } from 'vitest';
import { downloads } from '#engine/download';
import { loadStartFonts } from '#engine/text/fonts';
import page from '../../index.html?raw';
import { loadFirstFiles } from './loadFirstFiles';

test('index.html lists exactly the files that the game requests first', async () => {
  const requested = new Set<string>();
  const observer = new PerformanceObserver((list) => {
    for (const { name } of list.getEntries()) requested.add(new URL(name).pathname);
  });
  // Must come before the first request, because without `buffered` the observer does not report
  // earlier entries.
  observer.observe({ type: 'resource' });
  loadFirstFiles();
  await loadStartFonts();
  await vi.waitFor(() => expect(downloads().pending).toBe(0));
  // `tools/pages.ts` adds the version only to paths in double quotes.
  const listed = [...page.matchAll(/"(\/files\/.+?)"/g)].map(([, path]) => path);
  // Retried because the observer delivers its entries asynchronously, possibly after the last
  // download has ended.
  await vi.waitFor(() =>
    expect([...requested].filter((path) => path.startsWith('/files/')).sort()).toEqual(listed.sort()),
  );
});
