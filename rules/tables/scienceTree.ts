import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Nodes of the science tree, with the cost of opening them and their effects. */
    scienceTreeUnlock: {
      sciId: number;
      sciName: string;
      /** Text about the effects. Each "#" is replaced with the value of one effect. */
      sciEffectDes: string;
      /** Price for opening the node. */
      itemNeed: Pair[];
      /** Kinds of the node's effects, as in `SCIENCE`. */
      sciType: number[];
      /** Nodes that must be upgraded first: {node id, level}. */
      exSciLimit: Pair[];
    };
    /** Levels of the nodes. */
    scienceTree: {
      Id: number;
      sciId: number;
      sciLevel: number;
      /** Values of the node's effects, in the order of `sciType`. */
      sciEffect: number[];
      /** Price of the next level. Empty for the highest level. */
      itemNeed: Pair[];
    };
  }
}
