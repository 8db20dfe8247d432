import { pb } from '#pb';
import { RED_POINT } from '#rules/activity';
import { dayOf, untilMidnight } from '#rules/day';
import { EXPERIENCE, isClothing, kindOf } from '#rules/item';
import type { Row } from '#rules/tables';
import { DAILY_TASKS, STORY_TASKS, TASK_STATE, TASK_TYPE } from '#rules/task';
import { bySex, levelOf, profile, userBase } from './account';
import { challengeOf } from './activity/challenge';
import { piecesOfSuit, piecesOwned } from './clothes';
import type { ActionKind } from './core/actions';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { Registry } from './core/Registry';
import { Transaction } from './core/Transaction';
import { row, type Triple, table } from './core/tables';
import { type Player, type PlayerAction, playerData, type World } from './core/World';
import { openedAreas } from './gardens/areas';
import { give, toItems } from './item';
import { pushRedPoint, redPoint } from './redPoint';
import { allRoles, leadOf, roleLevel } from './role';
import { canBeDone } from './task/screens';

const { MAIN, BRANCH, DAILY, ACTIVE, EXPAND, CHALLENGE, ENERGY_ORB } = TASK_TYPE;

const { INIT: NEW, ACCEPT: ACCEPTED, COMPLETE: REACHED, REWARDED } = TASK_STATE;

const NO_SUCH_TASK = 1208001;

type TaskRow = Row<'taskData'>;

/** Number of the player's actions, by kind and target. */
const actionCounts = playerData('deeds', () => ({ counts: {} as Record<string, Record<number, number>> }));

interface KeptTask {
  state: number;
  /** Value of the action count when the task appeared. It is subtracted if only later actions count. */
  base: number;
  /** Progress of a task in the seven-day challenge. It no longer changes once the challenge is over. */
  step?: number;
}

const tasks = playerData('tasks', () => ({
  day: 0,
  /** Tasks that the player sees, by id. */
  open: {} as Record<number, KeptTask>,
  done: {} as Record<number, true>,
  /** Id of a main task that was accepted automatically. Set to 0 once the client is notified. */
  justAccepted: 0,
}));

interface Counted {
  action: ActionKind;
  matches?: (done: number, target: number) => boolean;
  /** Whether actions before the task appeared count too. For daily tasks, they never do. */
  ever?: true;
}

/** Compares targets. A wanted target of 0 or 1 matches all. */
const same = (done: number, target: number) => target <= 1 || done === target;
const ofKind = (id: number, kind: number) => kind === 0 || kindOf(id) === kind;
const inChronicle = (stageId: number) => Math.floor(stageId / 10000) === 2;

/** Kinds of conditions that count player actions. Handlers report these actions with `world.emitAction`. */
const COUNTED: Record<number, Counted> = {
  // Earlier levels count, because a player whose roles are all at their limit could not raise one for the task.
  1007: { action: 'raise role level', ever: true },
  1100: { action: 'pass stage', matches: same, ever: true },
  1102: { action: 'explore' },
  1103: { action: 'pass stage', matches: inChronicle },
  1500: { action: 'finish order', ever: true },
  1503: { action: 'finish order' },
  1601: { action: 'water tree' },
  1706: { action: 'gain', matches: isClothing },
  1800: { action: 'gain', matches: same },
  1801: { action: 'buy', matches: same },
  1802: { action: 'spend', matches: same },
  1804: { action: 'harvest', matches: ofKind },
  1809: { action: 'harvest', matches: ofKind, ever: true },
  1810: { action: 'exchange clothes', matches: same, ever: true },
  2007: { action: 'plant', matches: same },
  2008: { action: 'craft', matches: same },
  2100: { action: 'give gift' },
  2203: { action: 'speed up for friend' },
  2208: { action: 'give clover' },
  2209: { action: 'give clover', ever: true },
  2302: { action: 'finish family order' },
  2303: { action: 'finish family order', ever: true },
  2306: { action: 'donate' },
  2601: { action: 'gather' },
  3001: { action: 'sign in' },
  3002: { action: 'claim stamina' },
};

/**
 * The actions that count for tasks. The value is true if a task condition checks the action's target, so that each
 * target needs its own count.
 */
const COUNTED_ACTIONS = new Map<ActionKind, boolean>();
for (const { action, matches } of Object.values(COUNTED))
  COUNTED_ACTIONS.set(action, COUNTED_ACTIONS.get(action) || matches !== undefined);

/**
 * Counts a player action. Targets are counted separately only if a condition checks them, because a count for each
 * friend or family would make the saved data grow without limit.
 */
function countAction({ player, kind, target, count }: PlayerAction): void {
  if (!COUNTED_ACTIONS.has(kind)) return;
  const { counts } = actionCounts(player);
  const counted = COUNTED_ACTIONS.get(kind) ? target : 0;
  counts[kind] ??= {};
  counts[kind][counted] = (counts[kind][counted] ?? 0) + count;
}

type Measure = (world: World, player: Player, target: number) => number;

/** Kinds of conditions that check the player's present state, such as the level. */
const measured = new Registry<number, Measure>('kind of condition', [
  [1000, (_world, player) => levelOf(player)],
  [
    1004,
    (_world, player, level) => partners(player).filter((role) => roleLevel(player, role) >= level).length,
  ],
  [1005, (_world, player, star) => partners(player).filter((role) => role.star >= star).length],
  [1009, (_world, player) => leadOf(player).star],
  [1300, (_world, player) => openedAreas(player).length],
  [1403, (_world, player, level) => partners(player).filter((role) => role.favorLvl >= level).length],
  [1703, wornOfSuit],
  [1705, (_world, player) => piecesOwned(player)],
  [3000, (_world, player) => activityPoints(player)],
]);

/**
 * Registers the function that returns the progress of one kind of condition. Call it while the module loads. Tasks
 * are checked only after player actions, so a feature must emit one when it changes this progress.
 */
export function registerCondition(kind: number, how: Measure): void {
  measured.set(kind, how);
}

export const isKindKnown = (kind: number): boolean => kind in COUNTED || measured.has(kind);

export function isTaskDone(world: World, player: Player, taskId: number): boolean {
  refresh(world, player);
  return taskId in tasks(player).done;
}

const partners = (player: Player) => allRoles(player).filter((role) => !role.isLead);

function wornOfSuit(world: World, player: Player, suitId: number): number {
  const pieces = piecesOfSuit(suitId, profile(player).sex);
  return userBase(world, player).curClothes.filter((id) => pieces.includes(id)).length;
}

const rowOf = (taskId: number | string) => row('taskData', taskId)!;

interface OpenTask extends Pick<TaskRow, 'type' | 'task_condition' | 'activity_award'> {
  id: number;
  kept: KeptTask;
}

/** The player's open tasks. This runs after each action, so only the needed columns are copied. */
function openTasks(player: Player): OpenTask[] {
  return Object.entries(tasks(player).open).map(([id, kept]) => {
    const { task_id, type, task_condition, activity_award } = rowOf(id);
    return { id: task_id, kept, type, task_condition, activity_award };
  });
}

function activityPoints(player: Player): number {
  const rewarded = openTasks(player).filter(({ type, kept }) => type === DAILY && kept.state === REWARDED);
  return rewarded.reduce((sum, task) => sum + task.activity_award, 0);
}

function progress(world: World, player: Player, { v1, v2 }: Triple): number {
  const counted = COUNTED[v1];
  if (!counted) return measured.get(v1)?.(world, player, v2) ?? 0;
  const { action, matches = () => true } = counted;
  const done = Object.entries(actionCounts.readOnly(player).counts[action] ?? {});
  return done.reduce((sum, [target, count]) => (matches(Number(target), v2) ? sum + count : sum), 0);
}

/** Whether a task counts only the actions after it appeared. */
function countsOnlyNew({ type, task_condition }: Pick<TaskRow, 'type' | 'task_condition'>): boolean {
  const counted = COUNTED[task_condition.v1];
  return counted !== undefined && type !== CHALLENGE && (!counted.ever || type === DAILY);
}

function canBegin(player: Player, task: TaskRow): boolean {
  const { type, need_type, finish_task_id } = task;
  const { done } = tasks(player);
  if (type === EXPAND) return need_type.v2 === openedAreas(player).length + 1;
  const isDue = need_type.v1 === 1 && levelOf(player) >= need_type.v2;
  return isDue && finish_task_id.every((id) => id === 0 || id in done) && canBeDone(player, task);
}

/**
 * Updates the player's tasks: replaces daily tasks on a new day, adds new tasks, and marks those that are reached.
 */
function refresh(world: World, player: Player): void {
  const kept = tasks(player);
  const today = dayOf(world.clock.now);
  if (kept.day !== today) {
    for (const { id, type } of openTasks(player)) if (type === DAILY || type === ACTIVE) delete kept.open[id];
    kept.day = today;
  }
  const challenge = challengeOf(world, player);
  for (const task of table('taskData').values()) {
    const { task_id: id, type, task_condition } = task;
    if (id in kept.open || id in kept.done) continue;
    if (!(type === CHALLENGE ? challenge.hasStarted(id) : canBegin(player, task))) continue;
    const state = task.must_accept ? NEW : ACCEPTED;
    if (type === MAIN && state === ACCEPTED) kept.justAccepted = id;
    kept.open[id] = { state, base: countsOnlyNew(task) ? progress(world, player, task_condition) : 0 };
  }
  for (const task of openTasks(player)) {
    if (task.kept.state !== ACCEPTED) continue;
    if (task.type === CHALLENGE && (challenge.isCounting || task.kept.step === undefined))
      task.kept.step = progress(world, player, task.task_condition);
    if (stepOf(world, player, task) < task.task_condition.v3) continue;
    task.kept.state = REACHED;
    if (task.type === EXPAND || task.type === ENERGY_ORB) finish(player, task.id);
  }
}

/** Progress of a task, at most the amount that it asks for. A task that was reached stays complete. */
function stepOf(world: World, player: Player, task: OpenTask): number {
  const { kept, task_condition } = task;
  if (kept.state >= REACHED) return task_condition.v3;
  const before = countsOnlyNew(task) ? kept.base : 0;
  const done = kept.step ?? progress(world, player, task_condition) - before;
  return Math.min(done, task_condition.v3);
}

function finish(player: Player, taskId: number): void {
  delete tasks(player).open[taskId];
  tasks(player).done[taskId] = true;
}

function visibleTasks(world: World, player: Player): pb.Task[] {
  refresh(world, player);
  return openTasks(player).map(
    (task) => new pb.Task({ taskid: task.id, state: task.kept.state, step: stepOf(world, player, task) }),
  );
}

/** The task list that was last sent to each player, as JSON. An unchanged list is not sent again. */
const lastSent = new WeakMap<Player, string>();

export function tellTaskChanges(world: World, player: Player): void {
  const visible = visibleTasks(world, player);
  const text = JSON.stringify(visible);
  if (lastSent.get(player) === text) return;
  lastSent.set(player, text);
  Transaction.onRollback(() => lastSent.delete(player));
  const kept = tasks(player);
  const curAcceptTaskId = kept.justAccepted in kept.open ? kept.justAccepted : 0;
  kept.justAccepted = 0;
  world.push(player, new pb.sc_notify_task_state({ visibleTasks: visible, curAcceptTaskId }));
  pushRedPoint(world, player, STORY_TASKS);
  pushRedPoint(world, player, DAILY_TASKS);
  pushRedPoint(world, player, RED_POINT.CHALLENGE);
}

const hasReachedTask = (world: World, player: Player, types: number[]) => {
  refresh(world, player);
  return openTasks(player).some(({ type, kept }) => types.includes(type) && kept.state === REACHED);
};
redPoint(STORY_TASKS, (world, player) => hasReachedTask(world, player, [MAIN, BRANCH]));
redPoint(DAILY_TASKS, (world, player) => hasReachedTask(world, player, [DAILY, ACTIVE]));
redPoint(
  RED_POINT.CHALLENGE,
  (world, player) => challengeOf(world, player).isRewarding && hasReachedTask(world, player, [CHALLENGE]),
);

export default feature({
  handlers: {
    get_task_info: (world, player) => ({ tasks: visibleTasks(world, player) }),
    task_finish_interactive(world, player, { taskid }) {
      refresh(world, player);
      const task = tasks(player).open[taskid];
      if (!task) throw new GameError(NO_SUCH_TASK);
      if (task.state === NEW) task.state = ACCEPTED;
      tellTaskChanges(world, player);
      return {};
    },
    get_task_reward(world, player, { taskid }) {
      refresh(world, player);
      const task = tasks(player).open[taskid];
      if (task?.state !== REACHED) throw new GameError(REFUSED.WRONG_TASK_STATE);
      const { type, task_exp, m_others_award, f_others_award } = rowOf(taskid);
      if (type === CHALLENGE && !challengeOf(world, player).isRewarding)
        throw new GameError(REFUSED.AS_TOLD, '已超出领奖时间');
      if (type === DAILY || type === ACTIVE) task.state = REWARDED;
      else finish(player, taskid);
      const reward = toItems(bySex(player, f_others_award, m_others_award));
      if (task_exp > 0) reward.push({ id: EXPERIENCE, cnt: task_exp });
      const items = give(world, player, reward);
      tellTaskChanges(world, player);
      return { items };
    },
  },
  start(world) {
    world.onPlayerAction((action) => {
      const { player } = action;
      countAction(action);
      if (world.isOnline(player.uid))
        Transaction.beforeCommit(`tasks of ${player.uid}`, () => tellTaskChanges(world, player));
    });
    world.clock.every(
      () => untilMidnight(world.clock.now),
      () => world.forEachOnline('new day', (player) => tellTaskChanges(world, player)),
    );
  },
});
