import type { Row, Tables, TableWith } from '#rules/tables';
import { row, table } from '../base/tables';

/** Returns the row of an id in a config table, or undefined. */
export const fieldsOf = <Name extends keyof Tables>(tableName: Name, id: number) => row(tableName, id);

export const allRows = <Name extends keyof Tables>(tableName: Name) => [...table(tableName).values()];

/** Returns the name of an id in a table. Pictures are chosen by these names. */
export function nameOf(tableName: TableWith<'name'>, id: number): string {
  return row(tableName, id)?.name ?? '';
}

export type ClothesRow = Omit<Row<'itemCloth'>, 'captions'>;

/**
 * A row for clothes that are not in the table. The last two digits of their id are the kind, plus 30 for men or 60 for
 * both sexes.
 */
const guessed = (clothesId: number): ClothesRow => ({
  clothesId,
  name: '',
  suitId: 0,
  quality: 1,
  kind: (clothesId % 100) % 30,
  sex: Math.floor((clothesId % 100) / 30) + 1,
});

export function clothesRow(id: number): ClothesRow {
  return row('itemCloth', id) ?? guessed(id);
}
