/*
 * Moves a player through a role's tasks, one open task for each role. A task is finished either by
 * a submit request or by gathering goods, depending on its type, and the claim hands over the
 * goods, gives the reward and starts what comes next. Meanwhile, a listener on bag changes keeps
 * the goods counts up to date and reports them to the client.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { DONE, GOODS } from '#rules/favorTask';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import type { Player, PlayerAction, World } from './core/World';
import {
  beginFavourTask,
  type OpenTask,
  openTasks,
  orderInfoOf,
  rowOf,
  tellFavourTask,
} from './favorTask/open';
import { give, take, toItems } from './item';
import { favourLevel, raiseFavourLevel, roleOf } from './role';
import { areGathered, changesBag, countGoods, toHandOver } from './task/goods';

/**
 * The client must name the task that is open now. A repeated claim fails here, because the role's
 * entry has gone or holds another task by then.
 */
function taskOf(player: Player, { roleid, taskid }: { roleid: number; taskid: number }): OpenTask {
  const task = openTasks(player)[roleid];
  if (task?.taskid !== taskid) throw new GameError(REFUSED.WRONG_TASK_STATE);
  return task;
}

/**
 * Goods tasks are checked against the bag at each call, so one that was complete can become
 * incomplete when the player spends the goods.
 */
function isFinished(player: Player, task: OpenTask): boolean {
  const { taskType, taskGoods } = rowOf(task);
  return taskType === GOODS ? areGathered(player, taskGoods, task.gains) : task.state === DONE;
}

/** Starts the role's next task. After the last task of a favour level, the next level begins instead. */
function startNextTask(world: World, player: Player, { roleid, taskid }: OpenTask): void {
  const role = roleOf(player, roleid);
  const { v2: first, v3: tasks } = favourLevel(role)!;
  // Task ids within a level are consecutive. If a level starts at 10301 and has 3 tasks, 10302
  // leads to 10303, and 10303 leads to the next level, since 10304 is not below 10304.
  if (taskid + 1 < first + tasks) beginFavourTask(player, roleid, taskid + 1);
  else raiseFavourLevel(world, player, role);
  // Sends the next task after the reply, so that the client shows the role's thanks first.
  world.clock.after(0, () => tellFavourTask(world, player, roleid));
}

function creditTasks(world: World, action: PlayerAction): void {
  const { player } = action;
  // `countGoods` is given the task's gains inside the filter, so it has to run for every open
  // task, not just until one matches.
  const changeInfo = Object.values(openTasks(player))
    .filter((task) => countGoods(rowOf(task).taskGoods, task.gains, action))
    .map((task) => new pb.orderTaskNotify({ roleid: task.roleid, orderInfo: orderInfoOf(player, task) }));
  if (changeInfo.length > 0) world.push(player, new pb.sc_favor_task_order_change_notify({ changeInfo }));
}

/** Tasks that a role gives the player when the favour points of a level are full. */
export default feature({
  handlers: {
    delete_favor_task_flag(_world, player, request) {
      taskOf(player, request).flag = 0;
      return {};
    },
    submit_role_favor_task(_world, player, request) {
      const task = taskOf(player, request);
      // Without this check, a request could mark a goods task as done although nothing was
      // gathered.
      if (rowOf(task).taskType === GOODS) throw new GameError(REFUSED.WRONG_TASK_STATE);
      update(task, { state: DONE, flag: 0 });
      return {};
    },
    get_favor_task_reward(world, player, request) {
      const task = taskOf(player, request);
      if (!isFinished(player, task)) throw new GameError(REFUSED.WRONG_TASK_STATE);
      const { taskGoods, taskReward } = rowOf(task);
      // Removes the task before the bag changes, so that handing over its goods is not reported as
      // progress on it. The next task starts last, so that this reward does not count as gathered
      // for it.
      delete openTasks(player)[task.roleid];
      take(world, player, toHandOver(taskGoods));
      give(world, player, toItems(taskReward));
      startNextTask(world, player, task);
      return {};
    },
  },
  start(world) {
    world.onPlayerAction((action) => {
      if (changesBag(action)) creditTasks(world, action);
    });
  },
});
