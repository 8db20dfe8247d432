/*
 * Turns a task's row into what the panels show: a title with its place, as in `Title(3/8)`, and
 * its rewards as items.
 */
import { toItems } from '#clientCore/data/rewardsOf';
import { placeOfTask } from '#clientCore/task/FavorTaskInfo';
import type * as xls from '#core/xls/xls';

type Task = xls.Row<'characterTask'>;

export function numberedTitle(roleId: number, { taskId, taskTitle }: Task): string {
  const { taskNum, taskMax } = placeOfTask(roleId, taskId);
  return `${taskTitle}(${taskNum}/${taskMax})`;
}

export const rewardsOf = ({ taskReward }: Task) => toItems(taskReward);
