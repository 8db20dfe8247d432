/**
 * A row of each table in `res/config/xls`. A feature declares its tables in `rules/tables/<feature>.ts`. Columns below
 * the comment "Not used" have no effect. Neither has `Stat`, which is a note about the row.
 */
export interface Tables {
  global: GlobalRow;
}

/** The one row of the table `global`: single values, each declared by the feature that it belongs to. */
export interface GlobalRow {
  id: number;
}

export type Row<Name extends keyof Tables> = Tables[Name];

/** Names of all tables with this column. */
export type TableWith<Column extends string> = {
  [Name in keyof Tables]: Column extends keyof Tables[Name] ? Name : never;
}[keyof Tables];
