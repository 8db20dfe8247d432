declare module '../tables' {
  interface Tables {
    /**
     * Red points: marks on buttons that show the player where something is new or can be claimed. The code uses only the
     * ids.
     */
    littleRed: { id: number; type: number; desc: string };
  }
}

export {};
