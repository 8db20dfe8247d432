/*
 * Presents an event's current task as a card with the role's icon and name, the title, the text
 * and a list of rewards. The texts come from the task's row, but the rewards are those passed in
 * by the opener, not the row's own. Without a current task the panel closes at once.
 */
import { nameOfRole, showRewards } from '#clientCore/task/errand';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import { RandomEventCompleteUI } from '#ui/randomEvent/panel/RandomEventCompleteUI';
import { EventTask } from './EventTask';

interface Datum {
  eventID: number;
  rewardArr: readonly { itemId: number; itemCnt: number }[];
}

/** Shows an event's current task with a reward. Claims do not use this panel, but the general pop-up for rewards. */
export class RandomEventRewardPanel extends viewOf(RandomEventCompleteUI) {
  override init({ eventID, rewardArr }: Datum): void {
    const task = EventTask.current(eventID);
    if (!task) {
      this.destroy();
      return;
    }
    this.imgIco.skin = pathConfig.getRoleIcon(task.roleId);
    this.txName.text = nameOfRole(task.roleId);
    this.txTitle.text = task.row.taskTitle;
    this.txDesc.text = task.row.taskDes;
    // showRewards takes pairs of `id` and `cnt`, so the fields are renamed.
    showRewards(
      this.rewardList,
      rewardArr.map(({ itemId, itemCnt }) => ({ id: itemId, cnt: itemCnt })),
    );
  }

  override addEventListeners(): void {
    this.onClick(this.btnSure, this.destroy);
  }
}
