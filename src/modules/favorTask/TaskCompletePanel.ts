/*
 * Shows the title, text and rewards of a task that has already been claimed, found by its id in
 * the table. The rewards are kept twice: as items drawn in the list, and as goods for the alert
 * that `addEventListeners` sets up.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { nameOfRole, showRewards } from '#clientCore/task/errand';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { TaskCompleteUI } from '#ui/favorTask/panel/TaskCompleteUI';
import { numberedTitle, rewardsOf } from './taskTexts';

/** Shows a claimed task. It reads the tables, as the role already has its next task. */
export class TaskCompletePanel extends viewOf(TaskCompleteUI) {
  private goods: readonly GoodsInfo[] = [];

  override init({ roleId, taskId }: { roleId: number; taskId: number }): void {
    const row = xls.get('characterTask').get(taskId);
    if (!row) {
      this.destroy();
      return;
    }
    this.imgIco.skin = pathConfig.getRoleIcon(roleId);
    this.txName.text = nameOfRole(roleId);
    this.txTitle.text = numberedTitle(roleId, row);
    this.txDesc.text = row.taskDes;
    showRewards(this.rewardList, rewardsOf(row));
    this.goods = GoodsInfo.createArray(row.taskReward);
  }

  override addEventListeners(): void {
    this.onClick(this.btnSure, this.destroy);
    // The array is handed over as it is now, and `init` replaces it instead of filling it, so
    // `init` has to run first.
    alert.showIfClosedUnread(this, this.goods);
  }
}
