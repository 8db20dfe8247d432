/*
 * Fills the task board of a main view from the player's first main task and its row in `taskData`,
 * then fits the board's height to the text.
 */
import { TaskManager } from '#clientCore/task/TaskManager';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { taskBoard } from '#ui/main/taskBoard';

type Board = ViewOf<{ type: 'View'; child: readonly [ReturnType<typeof taskBoard>] }>;

const GAP = 6;
const UNDER_TARGET = 16;

/** Shows the first main task of the player, if there is one. */
export function showMainTask(
  view: Pick<Board, Extract<keyof Board, `boxTask${string}` | `txtTask${string}`>>,
): void {
  const [task] = TaskManager.getMainTalkInfo();
  view.boxTask.visible = task !== undefined;
  if (!task) return;
  const { task_title, task_target, task_condition } = xls.get('taskData').get(task.taskid)!;
  view.txtTaskTitle.text = task_title;
  view.txtTaskStep.text = task.step;
  view.txtTaskTotal.text = `/${task_condition.v3}`;
  const { txtTaskTarget: target, boxTaskCount: count, boxTask: board } = view;
  // Ends the text 6 pixels before the counter: with the counter at 200 and the text at 20, the
  // width is 174. Set it before `textHeight` is read, as wrapping can change the height.
  target.width = count.x - target.x - GAP;
  target.text = task_target;
  board.height = target.y + target.textHeight + UNDER_TARGET;
}
