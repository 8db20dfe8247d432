declare module '../tables' {
  interface GlobalRow {
    mailMaxNum: number;
    mailSaveDay: number;
  }
}

export {};
