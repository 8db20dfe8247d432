/*
 * Fills one row of the list of main and branch tasks from a task message and its table row. The
 * parts shared with other rows, rewards included, go through `showTask`.
 */
import { TASK_TYPE, TaskManager } from '#clientCore/task/TaskManager';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { MainTaskRenderUI } from '#ui/task/render/MainTaskRenderUI';
import { showTask } from './taskRows';
import { rowOf } from './tasks';

export class MainTaskRender extends viewOf(MainTaskRenderUI) {
  show(task: pb.Task): void {
    const { type, task_title, task_target, task_condition } = rowOf(task.taskid);
    showTask(this, task, TaskManager.rewardsOf(task.taskid));
    this.txtTaskName.text = task_title;
    this.txtTarget.text = task_target;
    this.txtProgress.text = `${task.step}/${task_condition.v3} `;
    // Any type other than `MAIN` gets the branch icon.
    this.imgIcon.skin = type === TASK_TYPE.MAIN ? 'task/main.png' : 'task/branch.png';
  }
}
