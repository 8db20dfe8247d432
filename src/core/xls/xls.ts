import { loadFile, loadTogether } from '#engine/loader';
import { TABLE_GROUPS, type TableGroup } from '#rules/tableGroups';
import type { Row, Tables } from '#rules/tables';
import * as res from '../res/res';
import { getTableGroupPath, getXlsJsonPath } from '../res/tablePath';
import { HashMap } from '../util/HashMap';

export type { Pair as pair, Position as position, Triple as triple } from '#rules/Pair';
export type { Row, Tables };

const indexes = new HashMap<HashMap>();

export function load(table: keyof Tables): Promise<void> {
  return res.load(getXlsJsonPath(table));
}

/** Downloads all tables of a group with one request. Until it has ended, `load` waits for it. */
export async function loadGroup(group: TableGroup): Promise<void> {
  await loadTogether(getTableGroupPath(group), TABLE_GROUPS[group].map(getXlsJsonPath));
}

/**
 * Downloads a table again, because the server changes it from time to time. `get` returns the old rows until the
 * download has ended.
 */
export async function reload(table: keyof Tables): Promise<void> {
  await loadFile(getXlsJsonPath(table), { reload: true });
  indexes.remove(table);
}

/**
 * Returns the rows of a table, in the order of the file. The key of a row is its first field, as a text. Returns null
 * until the table has loaded.
 */
export function get<Name extends keyof Tables>(table: Name): HashMap<Row<Name>> {
  const known = indexes.get(table);
  if (known) return known;
  const rows: Row<Name>[] | null = res.get(getXlsJsonPath(table));
  if (!rows) return null!;
  const index = new HashMap<Row<Name>>();
  for (const row of rows) index.add(String(Object.values(row)[0]), row);
  indexes.add(table, index);
  return index;
}
