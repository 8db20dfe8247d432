export type { Pair, Triple } from '#rules/Pair';
export { row, rowsNamed, table, tableRows } from '../../base/tables';
