import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';

declare module '#core/xls/xls' {
  interface Tables {
    characterTask: {
      taskId: number;
      taskTitle: string;
      taskDes: string;
      /** 2 brings goods, others tell a story. */
      taskType: number;
      storyId: number;
      subTaskDes: string;
      /** {1 deliver or else harvest, item, count} */
      taskGoods: xls.triple[];
      taskReward: xls.pair[];
    };
  }
}

const GOODS = 2;
const DONE = 1;

/** A role's current favour task. */
export class FavorTaskInfo {
  readonly roleId: number;
  readonly xlsRole: xls.Row<'characterId'>;
  /** Held as it came: screens write its state and flag. */
  svrData: pb.favorTask;
  private readonly counts = new HashMap<number>();

  constructor(task: pb.favorTask) {
    this.roleId = task.roleid;
    this.xlsRole = xls.get('characterId').get(task.roleid)!;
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

  /** The task's place within its favour level, from 1 on. */
  get taskNum(): number {
    return this.taskId - this.level.v2 + 1;
  }

  /** How many tasks the level has. */
  get taskMax(): number {
    return this.level.v3;
  }

  get progress(): number {
    return this.taskNum / this.taskMax;
  }

  private get level(): xls.triple {
    const holdsTask = ({ v2: first, v3: count }: xls.triple) =>
      first <= this.taskId && this.taskId < first + count;
    return this.xlsRole.relationShip.find(holdsTask) ?? { v1: 0, v2: this.taskId, v3: 1 };
  }

  updateItem(goods: readonly pb.orderTask[]): void {
    for (const { itemId, finish } of goods) this.counts.add(itemId, finish);
  }

  checkFinish(): boolean {
    if (this.xlsTask.taskType !== GOODS && this.svrData.state !== DONE) return false;
    return this.xlsTask.taskGoods.every(({ v2: item, v3: count }) => this.getItemCount(item) >= count);
  }

  /** How many of an item are credited to the task. */
  getItemCount(id: number): number {
    return this.counts.get(id) ?? 0;
  }
}
