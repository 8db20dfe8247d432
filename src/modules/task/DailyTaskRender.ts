/*
 * Fills one row of the daily task list from a task message and its table row. The parts shared
 * with other rows go through `showTask`, with the activity points placed before the other rewards.
 */
import { TASK_STATE, TaskManager } from '#clientCore/task/TaskManager';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { DailyTaskRenderUI } from '#ui/task/render/DailyTaskRenderUI';
import { ACTIVITY, showTask } from './taskRows';
import { rowOf } from './tasks';

export class DailyTaskRender extends viewOf(DailyTaskRenderUI) {
  show(task: pb.Task): void {
    const { taskid, state, step } = task;
    const { task_target, task_condition, activity_award } = rowOf(taskid);
    showTask(this, task, [{ id: ACTIVITY, cnt: activity_award }, ...TaskManager.rewardsOf(taskid)]);
    this.txtTaskName.text = task_target;
    // The step is capped at the target, so 7 steps towards 5 read 5/5.
    this.txtProgress.text = `${Math.min(step, task_condition.v3)}/${task_condition.v3} `;
    // A task still in `INIT` shows neither the button nor the completion mark; it is accepted by a
    // tap on the row.
    this.btnGo.visible = state === TASK_STATE.ACCEPT || state === TASK_STATE.COMPLETE;
    this.imgComplete.visible = state === TASK_STATE.REWARDED;
  }
}
