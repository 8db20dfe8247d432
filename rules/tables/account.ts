declare module '../tables' {
  interface GlobalRow {
    /** Stamina that a player gets with each new level. */
    vitalityLevelAdd: number;
    // Not used:
    vitalityMaxLimit: number;
    initStrengthNum: number;
  }
}

export {};
