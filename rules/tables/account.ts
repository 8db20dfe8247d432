declare module '../tables' {
  interface GlobalRow {
    vitalityMaxLimit: number;
    initStrengthNum: number;
    vitalityLevelAdd: number;
  }
}

export {};
