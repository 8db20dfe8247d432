/** Numbers in one cell of a table, such as an item and its count, or a kind and how much of it. */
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
