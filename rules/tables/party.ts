declare module '../tables' {
  interface GlobalRow {
    partyOpenTime: number;
  }
}

export {};
