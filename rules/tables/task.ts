import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    taskData: {
      task_id: number;
      /** One of `TASK_TYPE`. */
      type: number;
      /** Condition for getting the task: {1, player level} or {2, number of the next expansion}. */
      need_type: Pair;
      /** The role whose portrait is shown beside the task. */
      npc_icon: number;
      /** Ids of the tasks that must be finished first. [0] for none. */
      finish_task_id: number[];
      /** Ids of the tasks that follow. Only tests use them; the game uses `finish_task_id`. */
      next_task_id: number[];
      /** Dialogue when the player accepts the task, see `TaskActionControl`. */
      task_talk: string;
      /** Title of a main or side task. Empty for all other tasks. */
      task_title: string;
      /** Remark about the task. The screen for expansions shows it as the title, so there it says what to do. */
      task_content: string;
      /** Text that says what the player must do. */
      task_target: string;
      /** What the player must do: {kind, target, count}. The kinds are in `server/task.ts`. */
      task_condition: Triple;
      /** Id in `moduleOpen` of the screen where the player does the task, 0 for none. */
      system_interface: number;
      /** Dialogue before the reward, see `TaskActionControl`. */
      finish_talk: string;
      task_exp: number;
      m_others_award: Pair[];
      f_others_award: Pair[];
      /** Activity points for a daily task. */
      activity_award: number;
      Stat: string;
      /** 1 if the player must accept the task, as the guide shows. Other tasks are accepted automatically. */
      must_accept?: number;
      // Not used:
      subCondition: Triple;
    };
  }
}
