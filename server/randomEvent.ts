import { pb } from '#pb';
import { update } from '#proto/fields';
import { DAY, MINUTE } from '#rules/day';
import { HOME_MAP } from '#rules/map';
import { DONE, STORY } from '#rules/randomEvent';
import type { Row } from '#rules/tables';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, type PlayerAction, playerData, type World } from './core/World';
import { isGuided } from './guide/pupil';
import { give, type Item, take } from './item';
import { areGathered, changesBag, countGoods, type Gains, goodsProgress, toHandOver } from './task/goods';

/**
 * Limit on characters with random events that wait for a player at the same time. The garden has its own limit, so that
 * characters can appear there even if others wait on other maps.
 */
const AT_ONCE = { home: 2, elsewhere: 1 };
/** Seconds without new characters after an event is finished. */
const QUIET = 10 * MINUTE;
/** Seconds between two checks whether characters with new random events can appear. */
const ROUND = 3 * MINUTE;

type TaskRow = Row<'randomTask'>;

interface Running {
  eventId: number;
  taskId: number;
  status: number;
  taskEndTime: number;
  eventEndTime: number;
  choice: number;
  /** Items received since the task began. Undefined before that. */
  gains?: Gains;
}

const events = playerData('randomEvents', () => ({
  running: {} as Record<number, Running>,
  /** Time from which each finished event may happen again, by event id. */
  back: {} as Record<number, number>,
  quietUntil: 0,
}));

const taskOf = (event: Running) => row('randomTask', event.taskId)!;

function toMessage(player: Player, { gains = {}, ...event }: Running): pb.simpleRandomEvent {
  const credits = goodsProgress(player, taskOf(event).taskGoods, gains);
  return new pb.simpleRandomEvent({
    ...event,
    itemInfo: credits.map((each) => new pb.randomEventItem(each)),
  });
}

function notify(world: World, player: Player, told: Running[]): void {
  if (told.length === 0) return;
  const simpleEventInfo = told.map((event) => toMessage(player, event));
  world.push(player, new pb.sc_random_event_info_notify({ simpleEventInfo }));
}

function end(world: World, player: Player, eventId: number): void {
  const { running, back } = events(player);
  delete running[eventId];
  back[eventId] = world.clock.now + row('random', eventId)!.cdTime;
}

function removeExpired(world: World, player: Player): void {
  const isPast = (end: number, longest: number) => world.clock.secondsLeft(end + 1, longest + 1) === 0;
  for (const event of Object.values(events(player).running)) {
    const { eventId, taskEndTime, eventEndTime } = event;
    const isOver = isPast(eventEndTime, row('random', eventId)!.continueTime);
    if (isOver || (taskEndTime > 0 && isPast(taskEndTime, taskOf(event).taskTime * MINUTE)))
      end(world, player, eventId);
  }
}

const figureOf = ({ npc: [roleId, ...place] }: TaskRow) => ({
  roleId,
  place: place.join(),
  isHome: place[0] === HOME_MAP,
});
type Figure = ReturnType<typeof figureOf>;

/** Whether a character can appear: it is not on a map yet, its place is free, and the limit is not reached. */
function hasRoom({ roleId, place, isHome }: Figure, others: readonly Figure[]): boolean {
  if (others.some((other) => other.roleId === roleId || other.place === place)) return false;
  return (
    others.filter((other) => other.isHome === isHome).length < (isHome ? AT_ONCE.home : AT_ONCE.elsewhere)
  );
}

/** Removes expired events, starts new ones and returns the new ones. */
function startEvents(world: World, player: Player): Running[] {
  removeExpired(world, player);
  const { running, back, quietUntil } = events(player);
  const { now } = world.clock;
  if (world.clock.secondsLeft(quietUntil, DAY) > 0 || isGuided(player)) return [];
  const level = levelOf(player);
  const free = [...table('random').values()].filter(
    ({ eventId, precondition, cdTime }) =>
      !(eventId in running) &&
      world.clock.secondsLeft(back[eventId] ?? 0, cdTime) === 0 &&
      level >= precondition,
  );
  const met: Running[] = [];
  const out = Object.values(running).map((event) => figureOf(taskOf(event)));
  while (free.length > 0) {
    const [{ eventId, continueTime }] = free.splice(Math.floor(Math.random() * free.length), 1);
    const [task] = tasksOf(eventId);
    const figure = figureOf(task);
    if (!hasRoom(figure, out)) continue;
    out.push(figure);
    const { taskId } = task;
    const eventEndTime = now + continueTime;
    running[eventId] = { eventId, taskId, status: 0, taskEndTime: 0, eventEndTime, choice: 0 };
    met.push(running[eventId]);
  }
  return met;
}

function startEventsForAll(world: World): void {
  world.forEachOnline('chance meeting', (player) => notify(world, player, startEvents(world, player)));
}

function creditTasks(world: World, action: PlayerAction): void {
  const changed = Object.values(events(action.player).running).filter((event) =>
    countGoods(taskOf(event).taskGoods, event.gains ?? {}, action),
  );
  notify(world, action.player, changed);
}

function tasksOf(eventId: number): TaskRow[] {
  return [...table('randomTask').values()].filter((task) => task.eventId === eventId);
}

function runningEvent(world: World, player: Player, eventId: number): Running {
  removeExpired(world, player);
  const event = events(player).running[eventId];
  if (!event) throw new GameError(REFUSED.WRONG_TASK_STATE);
  return event;
}

/** Returns a task's reward. It may depend on the option that the player chose in the story. */
function rewardOf({ taskReward }: TaskRow, choice: number): Item[] {
  const hasChoice = taskReward.some(({ v1 }) => v1 !== taskReward[0].v1);
  const chosen = hasChoice ? taskReward.filter(({ v1 }) => v1 === Math.max(0, choice - 1)) : taskReward;
  return chosen.map(({ v2, v3 }) => ({ id: v2, cnt: v3 }));
}

function startNextTask(world: World, player: Player, event: Running): void {
  const tasks = tasksOf(event.eventId);
  const next = tasks[tasks.findIndex(({ taskId }) => taskId === event.taskId) + 1];
  if (next) {
    update(event, { taskId: next.taskId, status: 0, taskEndTime: 0, choice: 0 });
    delete event.gains;
  } else {
    end(world, player, event.eventId);
    events(player).quietUntil = world.clock.now + QUIET;
    // Send the event as expired, so that the client removes the character even if the reply is lost.
    event.eventEndTime = world.clock.now - 1;
  }
  notify(world, player, [event]);
}

export default feature({
  handlers: {
    get_random_event_lists(world, player) {
      startEvents(world, player);
      const running = Object.values(events(player).running);
      return { simpleEventLists: running.map((event) => toMessage(player, event)) };
    },
    random_event_opt(world, player, { eventId }) {
      const event = runningEvent(world, player, eventId);
      event.taskEndTime ||= world.clock.now + taskOf(event).taskTime * MINUTE;
      event.gains ??= {};
      notify(world, player, [event]);
      return {};
    },
    submit_random_event_task(world, player, { eventId, choice }) {
      const event = runningEvent(world, player, eventId);
      const task = taskOf(event);
      // An empty reward means that the story has no such option.
      if (task.taskType !== STORY || event.taskEndTime === 0 || rewardOf(task, choice).length === 0)
        throw new GameError(REFUSED.WRONG_TASK_STATE);
      if (event.status === 0) update(event, { status: DONE, choice });
      notify(world, player, [event]);
      return {};
    },
    get_random_event_reward(world, player, { eventId }) {
      const event = runningEvent(world, player, eventId);
      const task = taskOf(event);
      const isDone =
        task.taskType === STORY
          ? event.status === DONE
          : areGathered(player, task.taskGoods, event.gains ?? {});
      if (event.taskEndTime === 0 || !isDone) throw new GameError(REFUSED.WRONG_TASK_STATE);
      const reward = rewardOf(task, event.choice);
      startNextTask(world, player, event);
      take(world, player, toHandOver(task.taskGoods));
      return { rewardInfo: give(world, player, reward) };
    },
  },
  start(world) {
    world.onPlayerAction((action) => {
      if (changesBag(action)) creditTasks(world, action);
    });
    world.clock.every(ROUND, () => startEventsForAll(world));
  },
  /**
   * Keeps random characters away for a day, because they could appear in screenshots or catch taps meant for the map.
   */
  advanced(world, player) {
    events(player).quietUntil = world.clock.now + DAY;
  },
});
