import { expandableAreas } from '#rules/mapExpand';
import type { Row } from '#rules/tables';
import { TASK_STATE, TASK_TYPE } from '#rules/task';
import { row } from '../core/tables';
import { rowsOf, type ScriptedPlayer } from './ScriptedPlayer';

export const { MAIN } = TASK_TYPE;

/** Kinds of task conditions that need extra actions. Normal daily play meets the others. */
export const CONDITION = {
  GIVE_GIFT: 2100,
  WATER_TREE: 1601,
  WEAR_SUIT: 1703,
  MAKE: 1800,
  EXCHANGE_CLOTHES: 1810,
  OWN_DECORATIONS: 2003,
  PLANT: 2007,
  GATHER: 2601,
} as const;

export type TaskRow = Row<'taskData'>;

/** An accepted task that is not finished yet. */
export interface AcceptedTask extends TaskRow {
  kind: number;
  target: number;
  /** Amount that is still to do. */
  left: number;
}

export async function acceptedTasks(me: ScriptedPlayer, kind?: number): Promise<AcceptedTask[]> {
  const { tasks } = await me.ask('get_task_info');
  return tasks
    .filter(({ state }) => state === TASK_STATE.ACCEPT)
    .map(({ taskid, step }) => {
      const task = row('taskData', taskid)!;
      const { v1, v2, v3 } = task.task_condition;
      return { ...task, kind: v1, target: v2, left: v3 - step };
    })
    .filter((errand) => kind === undefined || errand.kind === kind);
}

export const isMilestone = ({ type }: TaskRow): boolean => type === MAIN || type === TASK_TYPE.EXPAND;

/** Accepts new tasks and claims the rewards of finished ones, until none is left. */
export async function handleTasks(me: ScriptedPlayer): Promise<void> {
  const { tasks } = await me.ask('get_task_info');
  let hasMoved = false;
  for (const { taskid, state } of tasks) {
    if (state === TASK_STATE.INIT) await me.ask('task_finish_interactive', { taskid });
    // May be refused, because rewards of the first week's challenge expire.
    else if (state === TASK_STATE.COMPLETE && (await me.attempt('get_task_reward', { taskid })))
      me.claimedTasks.add(taskid);
    else continue;
    hasMoved = true;
  }
  if (hasMoved) await handleTasks(me);
}

export async function expand(me: ScriptedPlayer): Promise<void> {
  const [areaId] = expandableAreas(rowsOf('extensionBase'), me.openedAreas);
  if (areaId && (await me.attempt('map_open_area', { areaId }))) me.openedAreas.push(areaId);
}
