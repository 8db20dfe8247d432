import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    godTree: {
      id: number;
      name: string;
      module: number;
      type: number;
      item: Pair;
      itemMale: Pair;
      probability: number;
      canRepeat: number;
      repeatReward: Pair;
      pool: number;
      limit: number;
      Stat: string;
    };
  }
  interface GlobalRow {
    treeEnergy: Pair;
    treeBottom: Pair[];
    singleDraw: number;
    continuityDraw: number;
  }
}
