import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Favour tasks. A role gives them to the player when its favour level is full. */
    characterTask: {
      taskId: number;
      taskTitle: string;
      taskDes: string;
      /** 2 for a delivery of goods, other values for a story. */
      taskType: number;
      storyId: number;
      subTaskDes: string;
      /** Goods for which the task asks: {1 to hand them over or 2 to harvest them, item id, count}. */
      taskGoods: Triple[];
      taskDesc: string;
      taskReward: Pair[];
    };
  }
}
