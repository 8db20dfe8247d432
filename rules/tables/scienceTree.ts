import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Nodes of the science tree, with the cost of opening them and their effects. */
    scienceTreeUnlock: {
      sciId: number;
      sciName: string;
      /** One "#" for each value. */
      sciEffectDes: string;
      itemNeed: Pair[];
      /** Kinds of effect. */
      sciType: number[];
      /** {node, the level it must have reached} */
      exSciLimit: Pair[];
    };
    /** Their levels. */
    scienceTree: {
      Id: number;
      sciId: number;
      sciLevel: number;
      /** One value for each kind of effect of the node. */
      sciEffect: number[];
      /** What leads to the next level; nothing at the top. */
      itemNeed: Pair[];
    };
  }
}
