/*
 * Lets the player play a task's story, submits the option taken in it, and hands out the rewards
 * afterwards. One EventTask is fixed in init, and onUpdate draws the panel from that task's live
 * record. onFinish submits without redrawing, so the view changes only when the next notice about
 * the event arrives.
 */
import { RandomEventManager } from '#clientCore/randomEvent/RandomEventManager';
import { playStory, showCharacter, showDone, showRewards } from '#clientCore/task/errand';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { pb } from '#pb';
import { RandomEventPlotPanelUI } from '#ui/randomEvent/panel/RandomEventPlotPanelUI';
import { EventTask } from './EventTask';

/** An event's task that tells a story. The panel is opened with the id of the event. */
export class RandomEventPlotPanel extends viewOf(RandomEventPlotPanelUI) {
  private task!: EventTask;

  override init(eventId: number): void {
    const task = EventTask.current(eventId);
    if (!task) {
      this.destroy();
      return;
    }
    this.task = task;
    showCharacter(this, task.roleId);
    this.txTitle.text = task.row.taskTitle;
    this.txDesc.text = task.row.subTaskDes;
    this.txDesc1.text = task.row.taskDes;
    this.onUpdate();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnGo, this.onFinish);
    this.onClick(this.btnGet, this.onReward);
    this.onEvent(globalEvent.RANDOM_EVENT_INFO_NOTICE, this.onUpdate);
    this.everySecond((now) => this.task.showTime(this, now));
  }

  private onUpdate(): void {
    const { record, row } = this.task;
    // Once the event has left this task there is nothing valid to draw, and showTime closes the
    // panel.
    if (!record) return;
    const isDone = RandomEventManager.checkCanFinish(row.eventId);
    const isByChoice = RandomEventManager.checkAnimateHaveChoice(row.taskReward);
    showDone(this, isDone);
    // While a story with options is unfinished its rewards are still open, so this text takes the
    // place of the list.
    this.txtSurprise.visible = isByChoice && !isDone;
    this.list.visible = !this.txtSurprise.visible;
    // A player who skips the story gets the rewards of its first option.
    showRewards(this.list, this.task.rewards(isByChoice ? Math.max(0, record.choice - 1) : undefined));
  }

  private async onFinish(): Promise<void> {
    const { row } = this.task;
    const choices = await playStory(row);
    // A missing result submits nothing and the task stays as it is. An empty array passes this
    // test and is submitted.
    if (!choices) return;
    // Only the first choice counts. It is sent one higher, so 2 goes out as 3, and 0 is left to
    // mean that none was made. onUpdate takes the 1 off again and treats 0 like the first option.
    const choice = choices.length > 0 ? choices[0] + 1 : 0;
    await net.sendAndWait(new pb.cs_submit_random_event_task({ eventId: row.eventId, choice }));
  }

  private onReward(): Promise<void> {
    return RandomEventManager.getTaskReward(this.task.row.eventId, () => this.destroy());
  }
}
