import { pb } from '#pb';
import { row } from '../core/tables';
import { type Player, playerData, type World } from '../core/World';
import { type Gains, goodsProgress } from '../task/goods';

export interface OpenTask {
  roleid: number;
  taskid: number;
  /** 1 when the player has read the task's story. */
  state: number;
  /** 1 as long as the client marks the task as new. */
  flag: number;
  gains: Gains;
}

const favourTasks = playerData('favourTasks', () => ({ open: {} as Record<number, OpenTask> }));

/** The player's current tasks from roles, by the role's id. */
export const openTasks = (player: Player) => favourTasks(player).open;

export const rowOf = ({ taskid }: OpenTask) => row('characterTask', taskid)!;

export const orderInfoOf = (player: Player, task: OpenTask): pb.orderTask[] =>
  goodsProgress(player, rowOf(task).taskGoods, task.gains).map((each) => new pb.orderTask(each));

export function favourTaskOf(player: Player, roleId: number): pb.favorTask | undefined {
  const task = openTasks(player)[roleId];
  if (!task) return undefined;
  const { roleid, taskid, state, flag } = task;
  return new pb.favorTask({ roleid, taskid, state, flag, orderInfo: orderInfoOf(player, task) });
}

export function beginFavourTask(player: Player, roleid: number, taskid: number): void {
  openTasks(player)[roleid] = { roleid, taskid, state: 0, flag: 1, gains: {} };
}

/** Sends the role's current task to the client. If there is none, sends a task with the id 0. */
export function tellFavourTask(world: World, player: Player, roleid: number): void {
  const favorTask = favourTaskOf(player, roleid) ?? new pb.favorTask({ roleid });
  world.push(player, new pb.sc_new_favor_task_notify({ favorTask }));
}
