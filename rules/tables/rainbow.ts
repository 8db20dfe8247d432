declare module '../tables' {
  interface GlobalRow {
    /** Seconds for which a rainbow watch doubles all harvests. */
    rainbowTime: number;
    // Not used:
    globalRainbowTime: string;
    rainbowOpen: number;
  }
}

export {};
