/**
 * Two numbers in one cell of a table. The comment of a column names them in braces, such as {role id, level}. Without
 * such a comment, they are the id of an item and its count.
 */
export interface Pair {
  v1: number;
  v2: number;
}

export interface Triple extends Pair {
  v3: number;
}

export interface Position {
  x: number;
  y: number;
}
