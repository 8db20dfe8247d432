import { TaskManager } from '#clientCore/task/TaskManager';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { taskBoard } from '#ui/main/taskBoard';

type Board = ViewOf<{ type: 'View'; child: readonly [ReturnType<typeof taskBoard>] }>;

/** Shows the main task that comes first, if there is one. */
export function showMainTask(view: Pick<Board, Extract<keyof Board, 'boxTask' | `txtTask${string}`>>): void {
  const [task] = TaskManager.getMainTalkInfo();
  view.boxTask.visible = task !== undefined;
  if (!task) return;
  const { task_title, task_target, task_condition } = xls.get('taskData').get(task.taskid)!;
  view.txtTaskTitle.text = task_title;
  view.txtTaskTarget.text = task_target;
  view.txtTaskStep.text = task.step;
  view.txtTaskTotal.text = `/${task_condition.v3}`;
}
