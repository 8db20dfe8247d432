/** A row of each table in `res/config/xls`. A feature declares its tables in `rules/tables/<feature>.ts`. */
export interface Tables {
  global: GlobalRow;
}

/** The one row of the table `global`: single values, each declared by the feature that it belongs to. */
export interface GlobalRow {
  id: number;
}

export type Row<Name extends keyof Tables> = Tables[Name];

/** The names of the tables that have a column. */
export type TableWith<Column extends string> = {
  [Name in keyof Tables]: Column extends keyof Tables[Name] ? Name : never;
}[keyof Tables];
