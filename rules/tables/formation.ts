declare module '../tables' {
  interface GlobalRow {
    // The columns `levelOfColumn…` are the player levels that open the partner slots.
    levelOfColumn1: number;
    levelOfColumn2: number;
    levelOfColumn3: number;
    levelOfColumn4: number;
    levelOfColumn5: number;
  }
}

export {};
