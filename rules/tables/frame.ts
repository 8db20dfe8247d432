import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    moduleOpen: {
      id: number;
      /** Namespace, a point, and the class. */
      name: string;
      fullScreen: number;
      bg: string;
      desc: string;
      /** The map that a jump to the module enters first: 1 the own home, 2 the family's, 0 any. */
      reqMap: number;
      /** The datum of such a jump, as JSON. */
      extraData: string;
      /** For a page that no feature names: the id of the one that opens its screen, or the page itself. */
      opensWith?: number;
    };
    systemTable: {
      id: number;
      name: string;
      /** It opens at the level `v2` with a `v1` of 1, after the stage `v2` with 2, and else at once. */
      unlockRequire: Pair;
      /** Until then 1 hides its button, and 2 puts a lock on it. */
      lockType: number;
      /** 1 where its opening is announced. */
      show: number;
      moduleOpenId: number;
    };
    ServerErrorConf: { ID: number; Msg: string; AlertType: number };
    loadingTips: { tipId: number; tipDesc: string };
  }
}
