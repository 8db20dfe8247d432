import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { DONE, GOODS } from '#rules/favorTask';

/**
 * Returns the position of a task among the tasks of its favour level, counted from 1, and the number of tasks there.
 */
export function placeOfTask(roleId: number, taskId: number): { taskNum: number; taskMax: number } {
  const levels = xls.get('characterId').get(roleId)?.relationShip ?? [];
  const level = levels.find(({ v2: first, v3: count }) => first <= taskId && taskId < first + count);
  return level ? { taskNum: taskId - level.v2 + 1, taskMax: level.v3 } : { taskNum: 1, taskMax: 1 };
}

/** The current favour task of a role: something that this character asks of the player. */
export class FavorTaskInfo {
  readonly roleId: number;
  /** The server's record itself, not a copy, because screens change its `state` and `flag`. */
  svrData: pb.favorTask;
  private readonly counts = new HashMap<number>();

  constructor(task: pb.favorTask) {
    this.roleId = task.roleid;
    this.svrData = task;
    this.updateItem(task.orderInfo);
  }

  update(task: pb.favorTask): void {
    this.svrData = task;
    this.counts.clear();
    this.updateItem(task.orderInfo);
  }

  get taskId(): number {
    return this.svrData.taskid;
  }

  get xlsTask(): xls.Row<'characterTask'> {
    return xls.get('characterTask').get(this.taskId)!;
  }

  /** Progress within the favour level when this task is done, from 0 to 1. */
  get progress(): number {
    const { taskNum, taskMax } = placeOfTask(this.roleId, this.taskId);
    return taskNum / taskMax;
  }

  updateItem(goods: readonly pb.orderTask[]): void {
    for (const { itemId, finish } of goods) this.counts.add(itemId, finish);
  }

  checkFinish(): boolean {
    if (this.xlsTask.taskType !== GOODS && this.svrData.state !== DONE) return false;
    return this.xlsTask.taskGoods.every(({ v2: item, v3: count }) => this.getItemCount(item) >= count);
  }

  /** Returns how many of an item already count towards the task. */
  getItemCount(id: number): number {
    return this.counts.get(id) ?? 0;
  }
}
