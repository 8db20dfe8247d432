import type { Pair, Triple } from '../Pair';
import type { BattleColumns } from './adventure';

declare module '../tables' {
  interface Tables {
    /** The dates with roles, each a small map of stages. */
    date: {
      dateId: number;
      roleId: number;
      dateName: string;
      /** {kind of condition, the item, role or date that it is about, level, count or stage} */
      unlockTarget: Triple[];
      /** {cell of a grid three wide, counted from 1; stage} */
      position: Pair[];
    };
    dateStage: BattleColumns & {
      stageId: number;
      dateId: number;
      type: number;
      name: string;
      desc: string;
      /** The stage before; 0 on the first. */
      require: number;
      /** 1 on a story whose answer decides what follows. */
      branchStage: number;
      resetRequire: Pair[];
      /** {2, answer counted from 1, the stage that it leads to} */
      choice: Triple[];
      /** The clovers that a try costs. */
      vim: number;
      stageReward: Pair[];
      /** 0 on a stage that is no game. */
      miniGameId: number;
      /** {1, story} */
      movie: Pair[];
      win: Triple[];
      lose: Triple[];
    };
  }
}
