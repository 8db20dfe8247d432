import * as alert from '#clientCore/alert/alert';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { timer } from '#engine/timer';
import { pb } from '#pb';

declare module '#core/xls/xls' {
  interface Tables {
    random: { eventId: number; name: string };
    randomTask: {
      taskId: number;
      eventId: number;
      taskTitle: string;
      /** What the character says. */
      taskDes: string;
      /** 1 story, 2 delivery */
      taskType: number;
      storyId: number;
      subTaskDes: string;
      /** {1 to deliver, item, count} */
      taskGoods: xls.triple[];
      /** {the option chosen in the story that it belongs to, item, count} */
      taskReward: xls.triple[];
      /** {role, map, row, column} */
      npc: number[];
    };
  }
}

type EventTask = xls.Row<'randomTask'>;

const DELIVERY = 2;
const DONE = 1;

/** What happens to the player by chance: characters who come by and want something. */
export class RandomEventManager {
  private static readonly _eventHashMap = new HashMap<pb.simpleRandomEvent>();
  private static _eventXlsInfoHashMap = new HashMap<EventTask[]>();

  static async loadRes(): Promise<void> {
    await Promise.all([xls.load('randomTask'), xls.load('random'), RandomEventManager.getRandomEvent()]);
  }

  static setUp(): void {
    RandomEventManager.parseEventInfo();
    net.listen(pb.sc_random_event_info_notify, RandomEventManager, RandomEventManager.randomEventNotice);
    timer.loop(1000, RandomEventManager, RandomEventManager.timeRefresh);
  }

  static async getRandomEvent(): Promise<void> {
    const { simpleEventLists } = await net.sendAndWait(new pb.cs_get_random_event_lists());
    RandomEventManager._eventHashMap.clear();
    for (const event of simpleEventLists) RandomEventManager._eventHashMap.add(event.eventId, event);
  }

  static getEventInfoById(eventId: number): pb.simpleRandomEvent | null {
    return RandomEventManager._eventHashMap.get(eventId);
  }

  /** The tasks of an event, the first one first. */
  static getXlsInfoByID(eventId: number): EventTask[] | null {
    return RandomEventManager._eventXlsInfoHashMap.get(eventId);
  }

  /** Whether what the event's current task pays can be claimed. */
  static checkCanFinish(eventId: number): boolean {
    const { taskId, status, itemInfo } = RandomEventManager.getEventInfoById(eventId)!;
    const { taskType, taskGoods } = xls.get('randomTask').get(taskId)!;
    if (taskType !== DELIVERY && status !== DONE) return false;
    return taskGoods.every(({ v2, v3 }) => RandomEventManager.getItemNum(itemInfo, v2) >= v3);
  }

  /** How many of an item the server counts as delivered. */
  static getItemNum(itemInfo: readonly pb.randomEventItem[], itemId: number): number {
    return itemInfo.find((each) => each.itemId === itemId)?.finish ?? 0;
  }

  /** Whether a reward depends on what the player chose in the story. */
  static checkAnimateHaveChoice(taskReward: readonly xls.triple[]): boolean {
    return taskReward.some(({ v1 }) => v1 !== taskReward[0].v1);
  }

  /** Claims the reward of the event's current task. The next task comes with a push. */
  static async getTaskReward(eventId: number, onReply?: () => void): Promise<void> {
    const taskId = RandomEventManager.getEventInfoById(eventId)?.taskId;
    const { rewardInfo } = await net.sendAndWait(new pb.cs_get_random_event_reward({ eventId }));
    onReply?.();
    alert.showReward(GoodsInfo.createArray(rewardInfo));
    if (taskId === RandomEventManager.getXlsInfoByID(eventId)?.at(-1)?.taskId) {
      RandomEventManager._eventHashMap.remove(eventId);
    }
  }

  private static randomEventNotice({ simpleEventInfo }: pb.sc_random_event_info_notify): void {
    for (const event of simpleEventInfo) RandomEventManager._eventHashMap.add(event.eventId, event);
    EventManager.event(globalEvent.RANDOM_EVENT_INFO_NOTICE);
  }

  private static timeRefresh(): void {
    const now = ServerManager.curServerTime;
    const isPast = (end: number) => end > 0 && now > end;
    for (const { eventId, taskEndTime, eventEndTime } of RandomEventManager._eventHashMap.getValues()) {
      if (isPast(taskEndTime) || isPast(eventEndTime)) RandomEventManager._eventHashMap.remove(eventId);
    }
  }

  private static parseEventInfo(): void {
    const tasks = xls.get('randomTask').getValues();
    RandomEventManager._eventXlsInfoHashMap = groupBy(tasks, (task) => task.eventId);
  }
}
