import type { Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Events in which a character appears on a map and gives tasks. */
    random: {
      eventId: number;
      name: string;
      /** Lowest player level for the event. */
      precondition: number;
      /** Seconds after which the event ends, even if its tasks are not finished. */
      continueTime: number;
      /** Seconds from the end of the event until it can happen again. */
      cdTime: number;
      // Not used:
      type: number;
      condition: number;
      triggerTime: number;
    };
    /** Tasks of random events. */
    randomTask: {
      taskId: number;
      eventId: number;
      taskTitle: string;
      /** Text that the character says. */
      taskDes: string;
      /** Minutes that the player has for the task. */
      taskTime: number;
      /** 1 story, 2 delivery */
      taskType: number;
      /** Id of the story, 0 for a delivery. */
      storyId: number;
      /** Text that says what the player does in the story. Empty for a delivery. */
      subTaskDes: string;
      /** Goods for which the task asks: {1 to hand them over, item id, count}. */
      taskGoods: Triple[];
      /**
       * {number of the option in the story that earns the item, item id, count}. Options are counted from 0. If all
       * numbers are the same, the reward does not depend on the option.
       */
      taskReward: Triple[];
      /** The character who gives the task: [role id, map id, row, column]. */
      npc: number[];
      // Not used:
      taskDesc: string;
    };
  }
  interface GlobalRow {
    // Not used:
    randomNum: number;
  }
}
