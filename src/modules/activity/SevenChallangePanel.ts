/*
 * Shows the challenge tasks day by day, with a points bar for two prizes. `loadStatus` supplies
 * the start time, from which the current day and two deadlines follow: one for making progress and
 * a separate one for collecting rewards. Choosing a day, a task change or the end of a countdown
 * leads to `showTasks`, which sorts the tasks and also refreshes the day buttons. Points are drawn
 * separately, from the number of items in the bag. Both deadlines are compared with server time,
 * on drawing and again on a tap.
 */
import * as alert from '#clientCore/alert/alert';
import { ToolTip } from '#clientCore/alert/ToolTip';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { productionCardOf } from '#clientCore/data/producerOf';
import { bySex, type Item } from '#clientCore/data/rewardsOf';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { TASK_STATE, TaskManager } from '#clientCore/task/TaskManager';
import { bindList } from '#core/component/bindList';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import * as pathConfig from '#core/res/pathConfig';
import { RedPoint } from '#core/util/RedPoint';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { CHALLENGE_DAYS, challengeDay, challengeEnds, RED_POINT } from '#rules/activity';
import { SevenChallangeUI } from '#ui/activity/panel/SevenChallangeUI';
import type { SevenRenderUI } from '#ui/activity/render/SevenRenderUI';
import { showSlot } from './rewards';

const { ACCEPT, COMPLETE, REWARDED } = TASK_STATE;
/** Days count from 0. */
const DAYS = Array.from({ length: CHALLENGE_DAYS }, (_, day) => day);
const LATER_DAY_ALPHA = 0.5;

/**
 * Gives undefined for a task without a record, which callers must tell apart from a real state.
 */
const stateOf = (taskId: number) => TaskManager.getTaskById(taskId)?.state;

/** Sort key: claimable tasks come first, tasks without a record last. */
function rankOf(taskId: number): number {
  const state = stateOf(taskId);
  if (state === undefined) return 2;
  return state === COMPLETE ? 0 : 1;
}

/**
 * Table rows count from 1, so day 0 reads row 1. Ids missing from `taskData` are dropped, which
 * lets `showTask` look up its row without a check. `filter` also makes a new array, so sorting the
 * result leaves the table's own order alone.
 */
function tasksOf(day: number): number[] {
  const { taskId } = xls.get('newbieChallenge').get(day + 1)!;
  return taskId.filter((id) => xls.get('taskData').has(id));
}

/**
 * Builds the formatter for a countdown: the words with the time left, or `over` once nothing is
 * left.
 */
const timeLeft = (words: string, over: string) => (left: number) =>
  left > 0 ? words + StringUtils.getTimeStr2(left) : over;

/** The tasks of a player's first seven days, and the prizes that their points earn. */
export class SevenChallangePanel extends viewOf(SevenChallangeUI) {
  /**
   * Deadlines on the same clock as `serverTime`. Until the status is loaded they are 0, which
   * counts as over.
   */
  private ends = { progress: 0, rewards: 0 };
  private startTime = 0;
  private chosenDay = 0;
  private readonly days = this.bindList(this.listDay, {
    render: (cell, day: number) => {
      const isLater = day > this.nowDay;
      cell.gray = isLater;
      cell.clipBg.index = Number(day === this.chosenDay);
      cell.imgTitle.skin = `activity/day${day}.png`;
      cell.imgTitle.alpha = isLater ? LATER_DAY_ALPHA : 1;
      // The dot means that something can be collected on that day right now, so it disappears at
      // the reward deadline even if finished tasks remain.
      cell.imgRed.visible =
        !isLater && serverTime() < this.ends.rewards && tasksOf(day).some((id) => stateOf(id) === COMPLETE);
    },
    onTap: this.onDaySelect,
  });
  private readonly tasks = this.bindList(this.listTask, {
    render: this.showTask,
    taps: { btnGet: this.onTaskButton },
  });

  override init(): void {
    this.addPreLoad(this.loadStatus());
    this.addPreLoad(xls.load('newbieChallenge'));
    this.addPreLoad(xls.load('newbieChallengeReward'));
  }

  override onPreloadOver(): void {
    // Opens the page that contains the current day. With room for 6 days, days 0 to 5 open the
    // first page and day 6 the second.
    this.onDayPage(this.nowDay < this.listDay.repeatX ? 0 : 1);
    this.onDaySelect(this.nowDay);
    // Both countdowns redraw the tasks when they end, because the buttons and red dots depend on
    // the deadlines.
    const done = this.onTaskChange;
    this.countDown(this.txtActTime, this.ends.progress, { format: timeLeft('活动剩余', '活动已结束'), done });
    this.countDown(this.txtRwdTime, this.ends.rewards, {
      format: timeLeft('领取奖励剩余', '领取奖励已截止'),
      done,
    });
    this.showPoints();
  }

  override addEventListeners(): void {
    this.onClick(this.btnPrev, () => this.onDayPage(0));
    this.onClick(this.btnNext, () => this.onDayPage(1));
    this.onEvent(globalEvent.TASK_STATE_CHANGE, this.onTaskChange);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.showPoints);
    this.onStale(() => this.wait(this.loadStatus()).then(() => this.showTasks()));
    // The tip shows while the icon is pressed. The release is caught on the stage, as the pointer
    // may have left the icon by then.
    this.imgIcon_0.on(Events.MOUSE_DOWN, this, () => this.showTip(0));
    this.imgIcon_1.on(Events.MOUSE_DOWN, this, () => this.showTip(1));
    BC.addEvent(this, stage, Events.MOUSE_UP, this, () => this.showTip());
  }

  /**
   * Worked out on each read, so an open panel moves on to the next day without a new status.
   */
  private get nowDay(): number {
    return challengeDay(this.startTime, serverTime());
  }

  private async loadStatus(): Promise<void> {
    const { startTime } = await net.sendAndWait(new pb.cs_get_seven_day_accumulate_reward_status());
    this.startTime = startTime;
    this.ends = challengeEnds(startTime, xls.get('global').get(1)!.newbieChallengeTime);
  }

  // ---- days and their tasks

  /**
   * Shows one of the two pages of days. The list has room for all days but one, so the second page begins with the
   * second day.
   */
  private onDayPage(page: 0 | 1): void {
    // With 7 days and room for 6, page 0 holds days 0 to 5 and page 1 holds days 1 to 6.
    this.days.array = DAYS.slice(page, page + this.listDay.repeatX);
    this.btnPrev.visible = page === 1;
    this.btnNext.visible = page === 0;
  }

  /**
   * Scrolls to the top only here. `showTasks` alone, as after a task change, does not ask the list
   * to move.
   */
  private onDaySelect(day: number): void {
    this.chosenDay = day;
    this.showTasks();
    this.tasks.scrollTo(0);
  }

  private onTaskChange(): void {
    this.showTasks();
    void RedPoint.reqRedPointRefresh(RED_POINT.CHALLENGE);
  }

  private showTasks(): void {
    this.tasks.array = tasksOf(this.chosenDay).sort((a, b) => rankOf(a) - rankOf(b));
    // The day buttons depend on the chosen day and on task states, so they are redrawn along with
    // the tasks.
    this.days.refresh();
  }

  private showTask(cell: ViewOf<typeof SevenRenderUI>, taskId: number): void {
    const row = xls.get('taskData').get(taskId)!;
    const task = TaskManager.getTaskById(taskId);
    // The server drops the record of a task that is claimed, and has none yet for a later day.
    const isClaimed = task ? task.state === REWARDED : this.chosenDay <= this.nowDay;
    const needed = row.task_condition.v3;
    cell.txtDes.text = row.task_target;
    // A task without a record has no step, so the text is made up from the day. With 5 needed, a
    // claimed task shows 5/5 and one of a later day 0/5.
    cell.txtProgress.text = `${task?.step ?? (isClaimed ? needed : 0)}/${needed}`;
    cell.imgGet.visible = isClaimed;
    cell.btnGet.visible = task !== undefined && !isClaimed;
    cell.btnGet.skin = task?.state === ACCEPT ? 'activity/btnGo.png' : 'activity/btnClaim.png';
    // After the progress deadline an unfinished task is a dead end. A finished one stays enabled,
    // since its reward has the other deadline.
    cell.btnGet.disabled = task?.state === ACCEPT && serverTime() >= this.ends.progress;
    bindList(cell.list, { render: (slot, reward: Item) => showSlot(slot, reward, isClaimed) });
    cell.list.array = TaskManager.rewardsOf(taskId, isClaimed);
  }

  /**
   * Reads the state and the clock again, since both may have changed since the row was drawn. An
   * accepted task leads to the place where it can be done, a completed one is claimed, and other
   * states do nothing.
   */
  private async onTaskButton(taskId: number): Promise<void> {
    const state = stateOf(taskId);
    if (state === ACCEPT) {
      const { system_interface, task_condition } = xls.get('taskData').get(taskId)!;
      if (serverTime() < this.ends.progress)
        ToolTip.gotoMod(system_interface, productionCardOf(task_condition.v2));
      else alert.showFWords('活动已结束');
    } else if (state === COMPLETE) {
      if (serverTime() < this.ends.rewards) await TaskManager.playAction(taskId, 'end', false);
      else alert.showFWords('已超出领奖时间');
    }
  }

  // ---- points

  private showPoints(): void {
    // Relies on the table's order: the first row is the suit and the second the sprite. Further
    // rows are ignored.
    const [suit, sprite] = xls
      .get('newbieChallengeReward')
      .getValues()
      .map(({ require, rewardFemale, rewardMale }) => ({
        id: bySex(rewardFemale, rewardMale).v1,
        pointId: require.v1,
        needed: require.v2,
      }));
    // Points are counted with the suit row's item, and the sprite's threshold is compared with the
    // same number.
    const points = ItemsInfo.getItemNum(suit.pointId);
    this.imgIcon.skin = ItemsInfo.getItemIconUrl(suit.pointId);
    this.txtPoints.text = `${points}分`;
    // Slides the mask in from the left. With 30 points of 120 the share is 0.25 and x is -0.75 of
    // the width; from 120 points on it stays at 0.
    this.imgMask.x = (Math.min(points / sprite.needed, 1) - 1) * this.imgMask.width;
    this.txtNeed_0.text = suit.needed;
    this.imgSuit.skin = pathConfig.getSuitImg(suit.id, LocalInfo.sex);
    this.txtSuit.text = SuitsInfo.getSuitInfo(suit.id).suitInfo?.name ?? '';
    this.txtNeed_1.text = sprite.needed;
    const isPaid = points >= sprite.needed;
    const prize = [{ id: sprite.id, cnt: 1 }];
    // Once the points are enough, the prize is shown as the table has it. Before that,
    // `expectedRewards` decides what to show, and its id and count may differ.
    const [{ id, cnt }] = isPaid ? prize : expectedRewards(prize);
    this.imgSprite.skin = ItemsInfo.getItemIconUrl(id);
    this.txtSprite.text = `${ItemsInfo.getItemName(id)}${cnt > 1 ? `×${cnt}` : ''}`;
    this.imgIcon_1.skin = isPaid ? 'activity/geted1.png' : this.imgSprite.skin;
  }

  /**
   * Without an argument both tips are hidden, which is what the mouse release uses.
   */
  private showTip(prize?: 0 | 1): void {
    this.imgTips_0.visible = prize === 0;
    this.imgTips_1.visible = prize === 1;
  }
}
