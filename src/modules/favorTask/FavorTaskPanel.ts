/*
 * Shows a role's task that asks for goods, with the progress of each, and claims the reward once
 * the task is finished. `init` draws the fixed texts and remembers the task's id. `updateTask`
 * draws the changing part, at first and after each event about tasks or their goods, and closes
 * the panel when the role has moved on to another task.
 */
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { showCharacter, showGoods, showRewards } from '#clientCore/task/errand';
import { FavorTaskMgr } from '#clientCore/task/FavorTaskMgr';
import { globalEvent } from '#core/event/globalEvent';
import { viewOf } from '#core/view/viewOf';
import { TaskInfoUI } from '#ui/favorTask/panel/TaskInfoUI';
import { rewardsOf } from './taskTexts';

/** A role's task that asks for goods. The panel is opened with the role's id. */
export class FavorTaskPanel extends viewOf(TaskInfoUI) {
  private readonly tasks = FavorTaskMgr.ins;
  private roleId = 0;
  private taskId = 0;

  override init(roleId: number): void {
    const row = this.tasks.getRoleTask(roleId)?.xlsTask;
    if (!row) {
      this.destroy();
      return;
    }
    this.roleId = roleId;
    // The id is enough to keep, because `updateTask` takes the goods from the current task each
    // time.
    this.taskId = row.taskId;
    showCharacter(this, roleId);
    this.txTilte.text = row.taskTitle;
    this.txDesc.text = row.taskDes;
    showRewards(this.rewardList, rewardsOf(row));
    this.updateTask();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onDeliberateClick(this.btnGet, this.onReward);
    this.onEvent(globalEvent.UPDATE_FAVORTASK, this.updateTask);
    this.onEvent(globalEvent.UPDATE_FAVORTASK_ITEM, this.updateTask);
  }

  private updateTask(): void {
    const task = this.tasks.getRoleTask(this.roleId);
    if (task?.taskId !== this.taskId) {
      this.destroy();
      return;
    }
    // The amounts asked for come from the table's row, and the amounts reached so far come from
    // the task itself.
    const credited = (itemId: number) => task.getItemCount(itemId);
    showGoods(this.taskList, task.xlsTask.taskGoods, credited, () => this.goProduce());
    this.btnGet.disabled = !task.checkFinish();
  }

  /**
   * Leaves for the production screen. This panel and the `roleChain2` module are both closed
   * before the new screen is opened.
   */
  private goProduce(): void {
    this.isPromptlyClose = true;
    this.destroy();
    ModuleManager.closeModuleByName('roleChain2');
    void ModuleManager.open('produce.ProduceModule');
  }

  private onReward(): Promise<void> {
    return this.tasks.getTaskReward(this.roleId, this.taskId, () => this.destroy());
  }
}
