/*
 * Shows a role's story task, plays the story and claims the reward. `init` keeps the row it has
 * drawn, and `onUpdate` compares that row with the role's current task whenever the tasks change:
 * the same task refreshes the done state, and a different one closes the panel.
 */
import { playStory, showCharacter, showDone, showRewards } from '#clientCore/task/errand';
import { FavorTaskMgr } from '#clientCore/task/FavorTaskMgr';
import { globalEvent } from '#core/event/globalEvent';
import { viewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import { TaskPlotPanelUI } from '#ui/favorTask/panel/TaskPlotPanelUI';
import { numberedTitle, rewardsOf } from './taskTexts';

/** A role's task that tells a story. The panel is opened with the role's id. */
export class FavorPlotPanel extends viewOf(TaskPlotPanelUI) {
  private readonly tasks = FavorTaskMgr.ins;
  private roleId = 0;
  private row!: xls.Row<'characterTask'>;

  override init(roleId: number): void {
    const row = this.tasks.getRoleTask(roleId)?.xlsTask;
    if (!row) {
      this.destroy();
      return;
    }
    this.roleId = roleId;
    this.row = row;
    showCharacter(this, roleId);
    this.txTitle.text = numberedTitle(roleId, row);
    this.txDesc1.text = row.taskDes;
    this.txDesc.text = row.subTaskDes;
    showRewards(this.list, rewardsOf(row));
    // The first refresh must follow the assignments above, as it compares the current task with
    // `roleId` and `row`.
    this.onUpdate();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnGo, this.onFinish);
    this.onClick(this.btnGet, this.onReward);
    this.onEvent(globalEvent.UPDATE_FAVORTASK, this.onUpdate);
  }

  private onUpdate(): void {
    const task = this.tasks.getRoleTask(this.roleId);
    // A role that has no task left gives undefined, which matches no id, so the panel closes then
    // too.
    if (task?.taskId === this.row.taskId) showDone(this, task.checkFinish());
    else this.destroy();
  }

  private async onFinish(): Promise<void> {
    // The task is submitted only if `playStory` gives a true result; otherwise it stays as it was.
    if (await playStory(this.row)) await this.tasks.submitStory(this.roleId, this.row.taskId);
  }

  private onReward(): Promise<void> {
    return this.tasks.getTaskReward(this.roleId, this.row.taskId, () => this.destroy());
  }
}
