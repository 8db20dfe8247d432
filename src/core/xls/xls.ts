import { loadFile } from '#engine/loader';
import { getXlsJsonPath } from '../res/pathConfig';
import * as res from '../res/res';
import { HashMap } from '../util/HashMap';

/** The parts that cells of tables are made of. */
export interface pair {
  v1: number;
  v2: number;
}
export interface triple extends pair {
  v3: number;
}
export interface position {
  x: number;
  y: number;
}

/**
 * The record types by table. Each feature declares the columns that it reads, beside its manager:
 * `declare module '#core/xls/xls' { interface Tables { shop: { id: number; ... } } }`.
 */
export interface Tables {
  systemTable: {
    id: number;
    name: string;
    unlockRequire: pair;
    lockType: number;
    show: number;
    moduleOpenId: number;
  };
}
export type Row<Name extends keyof Tables> = Tables[Name];

const indexes = new HashMap<HashMap>();

export function load(table: keyof Tables): Promise<void> {
  return res.load(getXlsJsonPath(table));
}

/** Fetches a table anew that the server changes with time. Until it has come, the old rows stay. */
export async function reload(table: keyof Tables): Promise<void> {
  await loadFile(getXlsJsonPath(table), { reload: true });
  indexes.remove(table);
}

/** The records by the text of their first field, in file order; null until the table has come. */
export function get<Name extends keyof Tables>(table: Name): HashMap<Tables[Name]> {
  const known = indexes.get(table);
  if (known) return known;
  const rows: Tables[Name][] | null = res.get(getXlsJsonPath(table));
  if (!rows) return null!;
  const index = new HashMap<Tables[Name]>();
  for (const row of rows) index.add(String(Object.values(row)[0]), row);
  indexes.add(table, index);
  return index;
}
