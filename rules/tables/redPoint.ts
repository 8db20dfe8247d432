declare module '../tables' {
  interface Tables {
    littleRed: { id: number; type: number; desc: string };
  }
}

export {};
