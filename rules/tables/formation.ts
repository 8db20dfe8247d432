declare module '../tables' {
  interface GlobalRow {
    levelOfColumn1: number;
    levelOfColumn2: number;
    levelOfColumn3: number;
    levelOfColumn4: number;
    levelOfColumn5: number;
  }
}

export {};
