import type { Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    random: {
      eventId: number;
      type: number;
      name: string;
      /** The level from which it comes. */
      precondition: number;
      condition: number;
      triggerTime: number;
      /** Seconds that it lasts, and after which it may come again. */
      continueTime: number;
      cdTime: number;
    };
    randomTask: {
      taskId: number;
      eventId: number;
      taskTitle: string;
      /** Text that the character says. */
      taskDes: string;
      /** Minutes. */
      taskTime: number;
      /** 1 story, 2 delivery */
      taskType: number;
      storyId: number;
      subTaskDes: string;
      /** {1 to deliver, item, count} */
      taskGoods: Triple[];
      taskDesc: string;
      /** {the option chosen in the story that it belongs to, item, count} */
      taskReward: Triple[];
      /** {role, map, row, column} */
      npc: number[];
    };
  }
  interface GlobalRow {
    randomNum: number;
  }
}
