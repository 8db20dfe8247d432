import type { Pair, Triple } from '../Pair';
import type { BattleColumns } from './adventure';

declare module '../tables' {
  interface Tables {
    /** Dates (meetings with a role). Each date is a small map of stages. */
    date: {
      dateId: number;
      roleId: number;
      dateName: string;
      /**
       * Conditions for the date: {one of `DATE_CONDITION`, subject, value}. The subject is the id of an item, a role or
       * another date. The value is a favour level, a count or a stage id.
       */
      unlockTarget: Triple[];
      /**
       * Places of the stages on the map: {number of the cell, stage id}. The map has three columns, and cells are
       * counted from 1.
       */
      position: Pair[];
    };
    dateStage: BattleColumns & {
      stageId: number;
      dateId: number;
      /** One of `DATE_STAGE`. */
      type: number;
      name: string;
      desc: string;
      /** Id of the stage before this one, 0 for the first stage. */
      require: number;
      /** 1 if the player's answer in the story decides which stage follows. All other values mean no. */
      branchStage: number;
      /** Price for going back to this stage to choose another answer. */
      resetRequire: Pair[];
      /** Stages that can follow: {always 2, number of the player's answer, stage id}. Answers are counted from 1. */
      choice: Triple[];
      /** Stamina that each try costs. */
      vim: number;
      stageReward: Pair[];
      /** Id in `miniGameBase`, 0 if the stage is not a mini-game. */
      miniGameId: number;
      /** Story of the stage: {always 1, story id}. */
      movie: Pair[];
      // Not used:
      win: Triple[];
      lose: Triple[];
    };
  }
}
