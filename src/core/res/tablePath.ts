import type { TableGroup } from '#rules/tableGroups';
import type { Tables } from '#rules/tables';

/** Returns the path of a table's file. Not in `pathConfig`, because that file reads tables itself. */
export const getXlsJsonPath = (table: keyof Tables) => `res/config/xls/${table}.json`;
export const getTableGroupPath = (group: TableGroup) => `res/config/tables/${group}.json`;
