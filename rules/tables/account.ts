declare module '../tables' {
  interface GlobalRow {
    vitalityMaxLimit: number;
    initStrengthNum: number;
    /** Stamina that a player gets with each new level. */
    vitalityLevelAdd: number;
  }
}

export {};
