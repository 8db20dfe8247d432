declare module '../tables' {
  interface GlobalRow {
    globalRainbowTime: string;
    rainbowOpen: number;
    /** Seconds for which a rainbow watch doubles all harvests. */
    rainbowTime: number;
  }
}

export {};
