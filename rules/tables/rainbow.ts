declare module '../tables' {
  interface GlobalRow {
    globalRainbowTime: string;
    rainbowOpen: number;
    rainbowTime: number;
  }
}

export {};
