import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { askWithRetry, replyOrDone } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { DONE, GOODS } from '#rules/favorTask';
import { FavorTaskInfo } from './FavorTaskInfo';

/** Favour tasks: things that characters ask of the player. Each character has at most one at a time. */
export class FavorTaskMgr {
  static readonly ins = new FavorTaskMgr();
  readonly taskMap = new HashMap<FavorTaskInfo>();

  private constructor() {
    EventManager.on('role_has_favor_task', this, this.addTaskMap);
  }

  /** Stores a character's current task. If the task id is 0 or not in the table, the character has no task. */
  addTaskMap(task: pb.favorTask): void {
    const known = this.getRoleTask(task.roleid);
    if (!xls.get('characterTask').has(task.taskid)) this.taskMap.remove(task.roleid);
    else if (known) known.update(task);
    else this.taskMap.add(task.roleid, new FavorTaskInfo(task));
  }

  updateTaskMap(task: pb.favorTask): void {
    this.addTaskMap(task);
    EventManager.event(globalEvent.UPDATE_FAVORTASK);
  }

  updateTaskItem({ changeInfo }: pb.sc_favor_task_order_change_notify): void {
    for (const { roleid, orderInfo } of changeInfo) this.getRoleTask(roleid)?.updateItem(orderInfo);
    EventManager.event(globalEvent.UPDATE_FAVORTASK_ITEM);
  }

  removeTaskMap(roleId: number): void {
    this.taskMap.remove(roleId);
    EventManager.event(globalEvent.UPDATE_FAVORTASK);
  }

  /** Removes tasks that have ended. Call this after all characters were reloaded, which only adds and updates tasks. */
  catchUp(): void {
    for (const { roleId } of this.taskMap.getValues()) {
      if (!RoleManager.instance.getRoleById(roleId)?.srvData.favorTask?.taskid) this.taskMap.remove(roleId);
    }
    EventManager.event(globalEvent.UPDATE_FAVORTASK);
  }

  /** Reports to the server that the player has seen a task's story, which completes the task. */
  async submitStory(roleId: number, taskId: number): Promise<void> {
    const request = new pb.cs_submit_role_favor_task({ roleid: roleId, taskid: taskId });
    await askWithRetry(request, taskId);
    const task = this.getRoleTask(roleId);
    if (task?.taskId === taskId) update(task.svrData, { state: DONE, flag: 0 });
    EventManager.event(globalEvent.UPDATE_FAVORTASK);
  }

  /**
   * Claims a task's reward and removes the task. If the character's next task came before the reply, that one is kept.
   */
  async getTaskReward(roleId: number, taskId: number, claimed?: () => unknown): Promise<void> {
    const request = new pb.cs_get_favor_task_reward({ roleid: roleId, taskid: taskId });
    const reply = await replyOrDone(net.sendAndWait(request), async () => {
      await RoleManager.instance.reload();
      this.catchUp();
      return this.getRoleTask(roleId)?.taskId !== taskId;
    });
    claimed?.();
    if (this.getRoleTask(roleId)?.taskId === taskId) this.removeTaskMap(roleId);
    if (!reply) return;
    const { taskReward } = xls.get('characterTask').get(taskId)!;
    ModuleManager.open('favorTask.TaskCompletePanel', { roleId, taskId }).catch(() =>
      alert.showReward(GoodsInfo.createArray(taskReward)),
    );
  }

  handlerTask(roleId: number): void {
    const task = this.getRoleTask(roleId);
    if (!task) {
      alert.showFWords('该角色不存在好感度任务');
      return;
    }
    const panel = task.xlsTask.taskType === GOODS ? 'FavorTaskPanel' : 'FavorPlotPanel';
    void ModuleManager.open(`favorTask.${panel}`, roleId);
  }

  getRoleTask(roleId: number): FavorTaskInfo | null {
    return this.taskMap.get(roleId);
  }

  checkHaveTask(roleId: number): boolean {
    return this.taskMap.has(roleId);
  }

  /** Returns whether a character has no more favour tasks at its favour level. */
  checkTaskOver(roleId: number): boolean {
    const role = RoleManager.instance.getRoleById(roleId);
    const level = role?.xlsId.relationShip[role.faverLv - 1];
    return !level || (role.faver >= level.v1 && level.v3 === 0);
  }
}
