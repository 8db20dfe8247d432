import type { Tables } from '#rules/tables';

/** Not in `pathConfig`, because some paths there depend on the rows of tables. */
export const getXlsJsonPath = (table: keyof Tables) => `res/config/xls/${table}.json`;
