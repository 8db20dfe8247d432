import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Row, Tables } from '#rules/tables';
import { leaveOut } from './leaveOut';

const FOLDER = fileURLToPath(new URL('../res/config/xls/', import.meta.url));

const tablesByName = new Map<string, Map<string, unknown>>();

/**
 * Returns the rows of a table, or null if there is no such table. A table is one file, such as `itemBag.json`, or a
 * folder of that name with a file for each feature that adds rows. These files are joined in alphabetical order.
 */
export function rowsNamed(name: string): Record<string, unknown>[] | null {
  const files = existsSync(join(FOLDER, `${name}.json`)) ? [`${name}.json`] : [];
  if (existsSync(join(FOLDER, name))) {
    const parts = readdirSync(join(FOLDER, name)).filter((part) => part.endsWith('.json'));
    files.push(...parts.sort().map((part) => `${name}/${part}`));
  }
  return files.length > 0 ? files.flatMap(rowsIn) : null;
}

export const tableRows = <Name extends keyof Tables>(name: Name) => (rowsNamed(name) ?? []) as Row<Name>[];

function rowsIn(file: string): Record<string, unknown>[] {
  // Outside of `try`: a read error, such as too many open files, does not mean that the table is broken.
  const text = readFileSync(join(FOLDER, file), 'utf8');
  try {
    const rows = JSON.parse(text);
    if (!Array.isArray(rows)) throw new Error('it is no list of rows');
    return rows;
  } catch (error) {
    leaveOut(`res/config/xls/${file}`, error);
    return [];
  }
}

/** Returns the rows of a table by the value in their first column. Each table is read once. */
export function table<Name extends keyof Tables>(name: Name): Map<string, Row<Name>> {
  let index = tablesByName.get(name);
  if (!index) {
    index = new Map(tableRows(name).map((row) => [String(Object.values(row)[0]), row]));
    tablesByName.set(name, index);
  }
  return index as Map<string, Row<Name>>;
}

export function row<Name extends keyof Tables>(name: Name, key: string | number): Row<Name> | undefined {
  return table(name).get(String(key));
}
