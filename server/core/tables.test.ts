/*
 * Checks that the game's tables agree with each other and with the item and clothes code. The
 * table names come from the file names in the folder, so a new table is covered without a change
 * here. All rows are loaded once, before the first test runs.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { piecesOfSuit } from '../clothes';
import { isMaterial } from '../item';
import { rowsNamed, table, tableRows } from './tables';

// With `spy`, the real functions still run, except where a test replaces one.
vi.mock('node:fs', { spy: true });

const FIRST_ID = 100000;
/** Columns whose large numbers are not ids, but amounts or file names. */
const NO_IDS = [
  /^(characterLevel|friendLevel|beautifulLevel|userLevel|vipLevel)\./,
  /^chatType\.[fm]_chatPic/,
  /^characterBless\.stage\dLimit/,
  /^collectAchievement\.achievementNeeds/,
  /^global\.treeEnergy/,
  /^manageBuildingUpdate\.item\.v2/,
  /^npcBase\.display/,
  /^stageBase\.movie/,
  /^suits\.imageId/,
];

/**
 * Files that differ only after the first dot give one name.
 */
const names = [
  ...new Set(
    readdirSync(new URL('../../res/config/xls/', import.meta.url)).map((name) => name.split('.')[0]),
  ),
];
const tables = names.map((name) => ({ name, rows: rowsNamed(name)! }));
const keyOf = (row: object) => Object.values(row)[0];

/**
 * Items of a list keep the path of the list, without an index: in table `x`, a `reward` of [{ v1:
 * 5 }] gives `x.reward.v1` and 5. One pattern in `NO_IDS` thus covers a whole list.
 */
function* numbers(path: string, cell: unknown): Generator<[string, number]> {
  if (typeof cell === 'number') yield [path, cell];
  else if (Array.isArray(cell)) for (const each of cell) yield* numbers(path, each);
  else if (typeof cell === 'object')
    for (const [column, value] of Object.entries(cell ?? {})) yield* numbers(`${path}.${column}`, value);
}

test('ids in tables point to something', () => {
  const ids = new Set(tables.flatMap(({ rows }) => rows.map(keyOf)));
  // An id counts as found if it is a key in any table, whichever table its column refers to.
  const lost = tables
    .flatMap(({ name, rows }) => rows.flatMap((row) => [...numbers(name, row)]))
    .filter(([path, id]) => id >= FIRST_ID && !ids.has(id) && !NO_IDS.some((column) => column.test(path)));
  expect(lost).toEqual([]);
});

test('no table has a key twice', () => {
  for (const { name, rows } of tables) {
    const keys = rows.map(keyOf);
    expect(
      keys.filter((key, i) => keys.indexOf(key) !== i),
      name,
    ).toEqual([]);
  }
});

test('each stage has its own title, since a locked stage shows the title of the one to pass first', () => {
  // Rows without a title yield an empty list, which `flatMap` drops, so they are no repeats.
  const titles = tableRows('stageBase')!.flatMap(({ stageTitle }) => stageTitle || []);
  expect(titles.filter((title, i) => titles.indexOf(title) !== i)).toEqual([]);
});

test('server and client agree on which items are materials', () => {
  expect(tableRows('materialBag')!.filter(({ itemId }) => itemId !== 820001 && !isMaterial(itemId))).toEqual(
    [],
  );
  expect(tableRows('itemBag')!.filter(({ itemId }) => isMaterial(itemId))).toEqual([]);
});

test('each suit has clothes for women and for men', () => {
  const bare = tableRows('suits')!.filter(({ id }) => [1, 2].some((sex) => piecesOfSuit(id, sex).length < 4));
  expect(bare).toEqual([]);
});

test('a table that could not be read is read again at the next access', () => {
  // Fails a single read. The second access below then reaches the real file.
  vi.mocked(readFileSync).mockImplementationOnce(() => {
    throw new Error('too many open files');
  });
  expect(() => table('vipLevel')).toThrow('too many open files');
  expect(table('vipLevel').size).toBeGreaterThan(0);
});
