import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Favour tasks. A role gives them to the player when its favour level is full. */
    characterTask: {
      taskId: number;
      taskTitle: string;
      /** Text that the role says. */
      taskDes: string;
      /** 2 for a delivery of goods, other values for a story. */
      taskType: number;
      /** Id of the story, 0 for a delivery. */
      storyId: number;
      /** Text that says what the player does in the story. Empty for a delivery. */
      subTaskDes: string;
      /** Goods for which the task asks: {1 to hand them over or 2 to harvest them, item id, count}. */
      taskGoods: Triple[];
      taskReward: Pair[];
      // Not used:
      taskDesc: string;
    };
  }
}
