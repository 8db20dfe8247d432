import type { Row, Tables, TableWith } from '#rules/tables';
import { row, table } from '../base/tables';

/** The row of an id in a config table, or nothing. */
export const fieldsOf = <Name extends keyof Tables>(tableName: Name, id: number) => row(tableName, id);

export const allRows = <Name extends keyof Tables>(tableName: Name) => [...table(tableName).values()];

/** Returns the name of an id in a table. Pictures are chosen by these names. */
export function nameOf(tableName: TableWith<'name'>, id: number): string {
  return row(tableName, id)?.name ?? '';
}

export type ClothesRow = Omit<Row<'itemCloth'>, 'captions'>;

/** The last two digits of a clothes id are its kind, 30 more for men and 60 more for both. */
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
