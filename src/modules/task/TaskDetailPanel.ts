import { showItems } from '#clientCore/alert/itemViews';
import { TaskManager } from '#clientCore/task/TaskManager';
import { viewOf } from '#core/view/viewOf';
import { TaskDetailPanelUI } from '#ui/task/panel/TaskDetailPanelUI';
import { goTo, rowOf } from './tasks';

/**
 * Shows the details of one task. Nothing in the game opens this panel yet. Its button works only while the task screen
 * is open below it.
 */
export class TaskDetailPanel extends viewOf(TaskDetailPanelUI) {
  override sideClose = true;

  override init(taskId: number): void {
    const { task_title, task_target, task_content } = rowOf(taskId);
    this.txtTaskName.text = task_title;
    this.txtTarget.text = task_target;
    this.txtContent.text = task_content;
    showItems(this.listReward, TaskManager.rewardsOf(taskId), { showName: true });
    this.onClick(this.btnGo, () => goTo(taskId));
    this.onClick(this.btnClose, this.destroy);
  }
}
