import { TASK_STATE } from '#clientCore/task/TaskManager';
import { EventManager } from '#core/event/EventManager';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { TaskEvent } from './TaskEvent';

const URGENCY: number[] = [TASK_STATE.COMPLETE, TASK_STATE.INIT, TASK_STATE.ACCEPT, TASK_STATE.REWARDED];

export const rowOf = (taskId: number) => xls.get('taskData').get(taskId)!;

/** Claimable tasks come first, then new ones, accepted ones, and claimed ones. */
export function sortTasks(tasks: readonly pb.Task[]): pb.Task[] {
  return tasks.toSorted((a, b) => URGENCY.indexOf(a.state) - URGENCY.indexOf(b.state) || a.taskid - b.taskid);
}

/** Asks the task screen to open the screen where the task is done. */
export function goTo(taskId: number): void {
  const { system_interface, task_condition } = rowOf(taskId);
  EventManager.event(TaskEvent.GO_TASK_MODULE, [system_interface, task_condition.v2]);
}
