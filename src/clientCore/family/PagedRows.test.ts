/*
 * Checks how `PagedRows` copes with deletions, reloads, failures and late pages. The first two
 * tests page through an array that stands for the server's list, so cutting rows from it shifts
 * later rows to earlier pages.
 */
import { expect, test } from 'vitest';
import { PagedRows } from './PagedRows';

function paged(all: number[]) {
  const fetch = async (page: number) => all.slice((page - 1) * 10, page * 10);
  const pages = new PagedRows(fetch, (row) => row);
  pages.reset();
  return pages;
}
const upTo = (length: number) => Array.from({ length }, (_, index) => index);

test.each([1, 10])('after %i rows were deleted, all others are loaded once', async (leaving) => {
  const all = upTo(25);
  const pages = paged(all);
  await pages.loadMore();
  // With 1 row deleted, 9 remain, so page 1 is fetched again and its known rows merge by key. With
  // 10 deleted, none remain.
  for (const row of all.splice(0, leaving)) pages.remove(row);
  while (await pages.loadMore());
  expect(pages.rows).toEqual(all);
});

test('a reload keeps the old rows until all pages have arrived', async () => {
  const all = upTo(25);
  const pages = paged(all);
  while (pages.rows.length < 20) await pages.loadMore();
  all.splice(3, 1);
  const renewed = pages.reload();
  expect(pages.rows).toEqual(upTo(20));
  await renewed;
  expect(pages.rows).toEqual(all.slice(0, 20));
  while (await pages.loadMore());
  expect(pages.rows).toEqual(all);
});

test('a failed page is requested again, and a page of an earlier list is ignored', async () => {
  const answers = [Promise.reject(new Error('refused')), Promise.resolve([7])];
  const pages = new PagedRows(
    () => answers.shift()!,
    (row) => row,
  );
  pages.reset();
  await expect(pages.loadMore()).rejects.toThrow('refused');
  const late = pages.loadMore();
  pages.reset([1]);
  // `reset` has raised the load number, so [7] is dropped. The empty `answers` proves that the
  // failure did not block a second request.
  expect([await late, pages.rows, answers]).toEqual([false, [1], []]);
});
