import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    characterTask: {
      taskId: number;
      taskTitle: string;
      taskDes: string;
      /** 2 for a delivery of goods, other values for a story. */
      taskType: number;
      storyId: number;
      subTaskDes: string;
      /** {1 deliver or else harvest, item, count} */
      taskGoods: Triple[];
      taskDesc: string;
      taskReward: Pair[];
    };
  }
}
