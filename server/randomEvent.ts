import { pb } from '#pb';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row, type Triple, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { count, give, type Item, take } from './item';

const WRONG_STATE = 1208002;

/** How many characters want something of a player at a time. */
const AT_ONCE = 2;
const STORY = 1;
const DELIVERY = 2;
const MINUTE = 60;

interface EventRow {
  eventId: number;
  /** The level from which it comes. */
  precondition: number;
  /** Seconds that it lasts, and after which it may come again. */
  continueTime: number;
  cdTime: number;
}
interface TaskRow {
  taskId: number;
  eventId: number;
  /** Minutes. */
  taskTime: number;
  taskType: number;
  taskGoods: Triple[];
  taskReward: Triple[];
}

interface Running {
  eventId: number;
  taskId: number;
  status: number;
  taskEndTime: number;
  eventEndTime: number;
  choice: number;
}

const events = playerData('randomEvents', () => ({
  running: {} as Record<number, Running>,
  /** When an event that is over may come again. */
  back: {} as Record<number, number>,
}));

const taskOf = (event: Running) => row<TaskRow>('randomTask', event.taskId)!;

function goodsOf({ taskGoods }: TaskRow): Item[] {
  return taskGoods.map(({ v2, v3 }) => ({ id: v2, cnt: v3 }));
}

/** What the player holds counts as good as delivered. */
function toMessage(player: Player, event: Running): pb.simpleRandomEvent {
  const goods = goodsOf(taskOf(event));
  const itemInfo = goods.map(({ id, cnt }) => ({ itemId: id, finish: Math.min(cnt, count(player, id)) }));
  return new pb.simpleRandomEvent({
    ...event,
    itemInfo: itemInfo.map((each) => new pb.randomEventItem(each)),
  });
}

function tell(world: World, player: Player, told: Running[]): void {
  if (told.length === 0) return;
  const simpleEventInfo = told.map((event) => toMessage(player, event));
  world.push(player, new pb.sc_random_event_info_notify({ simpleEventInfo }));
}

function end(world: World, player: Player, eventId: number): void {
  const { running, back } = events(player);
  delete running[eventId];
  back[eventId] = world.clock.now + row<EventRow>('random', eventId)!.cdTime;
}

function dropPast(world: World, player: Player): void {
  const { now } = world.clock;
  for (const { eventId, taskEndTime, eventEndTime } of Object.values(events(player).running)) {
    if (now > eventEndTime || (taskEndTime > 0 && now > taskEndTime)) end(world, player, eventId);
  }
}

/** Lets characters come by until enough are there; gives the new ones. */
function meet(world: World, player: Player): Running[] {
  const { running, back } = events(player);
  const { now } = world.clock;
  const free = [...table<EventRow>('random').values()].filter(
    ({ eventId, precondition }) =>
      !(eventId in running) && (back[eventId] ?? 0) <= now && levelOf(player) >= precondition,
  );
  const met: Running[] = [];
  while (free.length > 0 && Object.keys(running).length < AT_ONCE) {
    const [{ eventId, continueTime }] = free.splice(Math.floor(Math.random() * free.length), 1);
    const taskId = tasksOf(eventId)[0].taskId;
    const eventEndTime = now + continueTime;
    running[eventId] = { eventId, taskId, status: 0, taskEndTime: 0, eventEndTime, choice: 0 };
    met.push(running[eventId]);
  }
  return met;
}

function tasksOf(eventId: number): TaskRow[] {
  return [...table<TaskRow>('randomTask').values()].filter((task) => task.eventId === eventId);
}

function runningEvent(world: World, player: Player, eventId: number): Running {
  dropPast(world, player);
  const event = events(player).running[eventId];
  if (!event) throw new GameError(WRONG_STATE);
  return event;
}

/** A reward may depend on the option that was chosen in the story. */
function rewardOf({ taskReward }: TaskRow, choice: number): Item[] {
  const hasChoice = taskReward.some(({ v1 }) => v1 !== taskReward[0].v1);
  const chosen = hasChoice ? taskReward.filter(({ v1 }) => v1 === Math.max(0, choice - 1)) : taskReward;
  return chosen.map(({ v2, v3 }) => ({ id: v2, cnt: v3 }));
}

export default feature({
  handlers: {
    get_random_event_lists(world, player) {
      dropPast(world, player);
      meet(world, player);
      const running = Object.values(events(player).running);
      return { simpleEventLists: running.map((event) => toMessage(player, event)) };
    },
    random_event_opt(world, player, { eventId }) {
      const event = runningEvent(world, player, eventId);
      if (event.taskEndTime === 0) event.taskEndTime = world.clock.now + taskOf(event).taskTime * MINUTE;
      tell(world, player, [event]);
      return {};
    },
    submit_random_event_task(world, player, { eventId, choice }) {
      const event = runningEvent(world, player, eventId);
      if (taskOf(event).taskType !== STORY || event.taskEndTime === 0) throw new GameError(WRONG_STATE);
      if (event.status === 0) Object.assign(event, { status: 1, choice });
      tell(world, player, [event]);
      return {};
    },
    get_random_event_reward(world, player, { eventId }) {
      const event = runningEvent(world, player, eventId);
      const task = taskOf(event);
      if (event.taskEndTime === 0 || (task.taskType === STORY && event.status === 0)) {
        throw new GameError(WRONG_STATE);
      }
      take(world, player, goodsOf(task));
      const reward = rewardOf(task, event.choice);
      const tasks = tasksOf(eventId);
      const next = tasks[tasks.findIndex(({ taskId }) => taskId === task.taskId) + 1];
      if (next) Object.assign(event, { taskId: next.taskId, status: 0, taskEndTime: 0, choice: 0 });
      else end(world, player, eventId);
      give(world, player, reward);
      tell(world, player, next ? [event] : meet(world, player));
      return { rewardInfo: reward };
    },
  },
  start(world) {
    world.onDeed(({ player, kind, target }) => {
      if ((kind !== 'gain' && kind !== 'spend') || !world.isOnline(player.uid)) return;
      const waiting = Object.values(events(player).running).filter((event) => {
        const task = taskOf(event);
        return task.taskType === DELIVERY && goodsOf(task).some(({ id }) => id === target);
      });
      tell(world, player, waiting);
    });
  },
});
