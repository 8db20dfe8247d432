/*
 * Keeps the client's copy of the player's tasks and runs the actions that accept a task or claim
 * its reward. A full request or a server notification replaces the whole list and then fires
 * TASK_STATE_CHANGE, while the getters filter the current list at each call. An action first takes
 * a lock for its task, then plays the story if it has one, and then sends its request. The table
 * `taskData` must be loaded before tasks are looked up by type or played.
 */
import * as alert from '#clientCore/alert/alert';
import { tellReward } from '#clientCore/alert/tellReward';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { bySex, type Item, toItems } from '#clientCore/data/rewardsOf';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { DAILY_TASKS, STORY_TASKS, TASK_STATE, TASK_TYPE } from '#rules/task';
import { TaskActionControl } from './TaskActionControl';

export { TASK_STATE, TASK_TYPE } from '#rules/task';

/** Today's activity points, and the chests that they unlock. */
export interface ActiveInfo {
  /**
   * Points earned so far, taken from the step of the last chest's task.
   */
  now: number;
  /**
   * Points that the last chest needs, such as 150 for chests at 50, 100 and 150.
   */
  total: number;
  rwdInfo: { taskid: number; point: number; hasRewarded: boolean; rewards: xls.pair[] }[];
}

const FIRST_TASK = 1;

/** Tasks that the player can see, as last received from the server. */
export class TaskManager {
  /**
   * The getters hand out these same task objects, not copies, so a change to one is seen by
   * everyone who holds it.
   */
  private static _allTask: pb.Task[] = [];
  /** Ids of tasks with a running story or request. */
  private static readonly busyTasks = new Set<number>();

  static setUp(): void {
    net.listen(pb.sc_notify_task_state, TaskManager, TaskManager.taskStateChange);
    // Notifications may have been missed while the connection was down, so the whole list is
    // fetched again.
    EventManager.on('reconnected', TaskManager, TaskManager.getAllTaskInfo);
    void TaskManager.getAllTaskInfo();
  }

  static async getAllTaskInfo(): Promise<void> {
    const { tasks } = await net.sendAndWait(new pb.cs_get_task_info());
    // Keeps the first task for each id. For the ids 5, 7, 5, the last one has index 2 but
    // `findIndex` gives 0, so it is dropped.
    TaskManager._allTask = tasks.filter(
      ({ taskid }, index) => tasks.findIndex((each) => each.taskid === taskid) === index,
    );
    EventManager.event(globalEvent.TASK_STATE_CHANGE);
  }

  /** Items that a task will give the player, or has given if `isClaimed`. Experience is not included. */
  static rewardsOf(taskId: number, isClaimed = false): Item[] {
    const { f_others_award, m_others_award } = rowOf(taskId)!;
    const reward = toItems(bySex(f_others_award, m_others_award));
    return isClaimed ? reward : expectedRewards(reward);
  }

  static getTaskById(taskId: number): pb.Task | undefined {
    return TaskManager._allTask.find((task) => task.taskid === taskId);
  }

  /** Returns a task for the next map expansion, or undefined if the task is done. */
  static getExpandTaskById(taskId: number): pb.Task | undefined {
    return TaskManager.getTaskById(taskId);
  }

  /** Tasks that the player still has to do before the next expansion of the home. */
  static getExpandTaskInfo(): pb.Task[] {
    return TaskManager.tasksOf(TASK_TYPE.EXPAND);
  }

  static getMainTalkInfo(): pb.Task[] {
    return TaskManager.tasksOf(TASK_TYPE.MAIN);
  }

  static getBranchTalkInfo(): pb.Task[] {
    return TaskManager.tasksOf(TASK_TYPE.BRANCH);
  }

  static getDailyTaskInfo(): pb.Task[] {
    return TaskManager.tasksOf(TASK_TYPE.DAILY);
  }

  static getActiveTaskInfo(): pb.Task[] {
    return TaskManager.tasksOf(TASK_TYPE.ACTIVE);
  }

  static get activeInfo(): ActiveInfo | undefined {
    const stages = TaskManager.getActiveTaskInfo();
    // `tasksOf` sorts by id, so this is the chest with the highest id. `total` is right only while
    // the points rise along with the ids.
    const last = stages.at(-1);
    if (!last) {
      console.warn('没有活跃值任务！');
      return undefined;
    }
    const rwdInfo = stages.map(({ taskid, state }) => ({
      taskid,
      point: rowOf(taskid)!.task_condition.v3,
      hasRewarded: state === TASK_STATE.REWARDED,
      rewards: rowOf(taskid)!.f_others_award,
    }));
    return { now: last.step, total: rwdInfo[rwdInfo.length - 1].point, rwdInfo };
  }

  /** Accepts a task ("start") or claims its reward ("end"). Before that, plays the story that belongs to it. */
  static playAction(taskId: number, kind: 'start' | 'end', needOpenModAfter = true): Promise<void> {
    // The id must exist in `taskData`. For an unknown id this throws at once instead of returning
    // a rejected promise.
    const row = rowOf(taskId)!;
    const talk = kind === 'start' ? row.task_talk : row.finish_talk;
    // Passed on as a callback, so the request is not sent until the story has ended. The lock is
    // held until both are finished.
    const ask = () =>
      kind === 'start' ? TaskManager.accept(taskId, needOpenModAfter) : TaskManager.claim(taskId);
    return TaskManager.runExclusively(taskId, () => TaskActionControl.playAction(talk, TaskManager, ask));
  }

  /** Claims a chest that the player's activity points have unlocked. */
  static getActiveReward(taskId: number): Promise<void> {
    return TaskManager.runExclusively(taskId, () => TaskManager.claimChest(taskId));
  }

  /** Runs `act`, unless another action for the same task is still running. */
  private static async runExclusively(taskId: number, act: () => Promise<void>): Promise<void> {
    // A repeated call resolves at once without doing anything, so a double tap neither replays the
    // story nor sends a second request.
    if (TaskManager.busyTasks.has(taskId)) return;
    TaskManager.busyTasks.add(taskId);
    try {
      await act();
    } finally {
      // Also runs when the story or the request fails. Otherwise the task would stay locked and
      // ignore later calls.
      TaskManager.busyTasks.delete(taskId);
    }
  }

  private static async claimChest(taskId: number): Promise<void> {
    const items = await TaskManager.fetchReward(taskId);
    // Looked up after the request, because a notification may have replaced the list in the
    // meantime and an older object would no longer be shown.
    const stage = TaskManager.getTaskById(taskId);
    if (stage) stage.state = TASK_STATE.REWARDED;
    alert.showReward(GoodsInfo.createArray(items), '活跃度奖励');
    void RedPoint.reqRedPointRefresh(DAILY_TASKS);
    EventManager.event(globalEvent.TASK_STATE_CHANGE);
  }

  /**
   * The list is replaced before the event fires, so listeners already read the new states. The
   * story comes last and joins the same queue as the stories of `playAction`.
   */
  private static taskStateChange({ visibleTasks, curAcceptTaskId }: pb.sc_notify_task_state): void {
    TaskManager._allTask = visibleTasks;
    EventManager.event(globalEvent.TASK_STATE_CHANGE);
    const talk = rowOf(curAcceptTaskId)?.task_talk ?? '';
    const onOver = () => guide.reportState('taskAcceptAnimatePlayOver');
    void TaskActionControl.playAction(talk, TaskManager, onOver);
  }

  private static async accept(taskid: number, needOpenModAfter: boolean): Promise<void> {
    // If the request is rejected, the lines below do not run: no module opens and the guide hears
    // nothing.
    await unlessScreensClose(net.sendAndWait(new pb.cs_task_finish_interactive({ taskid })));
    if (needOpenModAfter) void ModuleManager.open('task.TaskModule');
    if (taskid === FIRST_TASK) guide.reportState('taskAcceptSucc');
  }

  /**
   * Does not mark the task as rewarded, unlike `claimChest`. The cached state changes when the
   * server sends a new list.
   */
  private static async claim(taskid: number): Promise<void> {
    guide.reportAction('getTaskReward');
    tellReward(GoodsInfo.createArray(await TaskManager.fetchReward(taskid)));
    void RedPoint.reqRedPointRefreshArr([STORY_TASKS, DAILY_TASKS]);
  }

  private static async fetchReward(taskid: number): Promise<readonly pb.Item[]> {
    const request = new pb.cs_get_task_reward({ taskid });
    return (await unlessScreensClose(net.sendAndWait(request))).items;
  }

  /**
   * Returns the tasks of one type in ascending order of id, and leaves out tasks without a row in
   * the table. `filter` makes a new array, so sorting does not reorder the cached list.
   */
  private static tasksOf(type: number): pb.Task[] {
    return TaskManager._allTask
      .filter((task) => rowOf(task.taskid)?.type === type)
      .sort((a, b) => a.taskid - b.taskid);
  }
}

/**
 * Gives null for an unknown id. Callers that use `!` rely on a known id, while those that use `?.`
 * accept an unknown one.
 */
function rowOf(taskId: number): xls.Row<'taskData'> | null {
  return xls.get('taskData').get(taskId);
}
