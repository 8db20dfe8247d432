import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    taskData: {
      task_id: number;
      type: number;
      /** {1 level of the player or 2 number of the next expansion, value} */
      need_type: Pair;
      /** The role whose portrait is shown beside the task. */
      npc_icon: number;
      finish_task_id: number[];
      next_task_id: number[];
      /** Dialogue when the task is accepted, see `TaskActionControl`. The one before the reward is `finish_talk`. */
      task_talk: string;
      task_title: string;
      task_content: string;
      task_target: string;
      /** {kind, what, how often} */
      task_condition: Triple;
      subCondition: Triple;
      /** The module-open id of where the task is done, 0 for none. */
      system_interface: number;
      finish_talk: string;
      task_exp: number;
      m_others_award: Pair[];
      f_others_award: Pair[];
      activity_award: number;
      Stat: string;
      /** 1 where the player has to accept the task, as the guide shows; all others count as accepted when they come. */
      must_accept?: number;
    };
  }
}
