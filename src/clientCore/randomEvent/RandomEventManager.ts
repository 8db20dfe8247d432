import * as alert from '#clientCore/alert/alert';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { MapObjectTouchManager } from '#clientCore/map/MapObjectTouchManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { DELIVERY, DONE } from '#rules/randomEvent';
import { RandomEventMapNpc, TASK_STAGE } from './RandomEventMapNpc';

type EventTask = xls.Row<'randomTask'>;

/** Random events: characters visit the player and ask for something. */
export class RandomEventManager {
  private static readonly _eventHashMap = new HashMap<pb.simpleRandomEvent>();
  private static _eventXlsInfoHashMap = new HashMap<EventTask[]>();
  /** Event characters on the current map. Undefined while the player changes maps. */
  private static _mapNpc?: RandomEventMapNpc[];

  /**
   * Loads the tables and the list of events. Starts to listen before it requests the list, so that it misses no push
   * message.
   */
  static async loadRes(): Promise<void> {
    net.listen(pb.sc_random_event_info_notify, RandomEventManager, RandomEventManager.randomEventNotice);
    await Promise.all([xls.load('randomTask'), xls.load('random'), RandomEventManager.getRandomEvent()]);
  }

  static setUp(): void {
    RandomEventManager.parseEventInfo();
    EventManager.on(globalEvent.ENTER_MAP_SUCC, RandomEventManager, RandomEventManager.changeMapSucc);
    EventManager.on('leaving_map', RandomEventManager, RandomEventManager.clearMap);
    EventManager.on('reconnected', RandomEventManager, RandomEventManager.getRandomEvent);
    timer.loop(1000, RandomEventManager, RandomEventManager.timeRefresh);
    registerNodeFinder('event', (id) =>
      RandomEventManager._mapNpc?.find(({ eventID }) => eventID === Number(id)),
    );
  }

  static async getRandomEvent(): Promise<void> {
    const { simpleEventLists } = await net.sendAndWait(new pb.cs_get_random_event_lists());
    RandomEventManager._eventHashMap.clear();
    RandomEventManager.store(simpleEventLists);
  }

  static getEventInfoById(eventId: number): pb.simpleRandomEvent | null {
    return RandomEventManager._eventHashMap.get(eventId);
  }

  /** Tasks of an event, in order. */
  static getXlsInfoByID(eventId: number): EventTask[] | null {
    return RandomEventManager._eventXlsInfoHashMap.get(eventId);
  }

  /** Returns whether the reward of the event's current task can be claimed. */
  static checkCanFinish(eventId: number): boolean {
    const event = RandomEventManager.getEventInfoById(eventId);
    const task = event && xls.get('randomTask').get(event.taskId);
    if (!task || (task.taskType !== DELIVERY && event.status !== DONE)) return false;
    return task.taskGoods.every(({ v2, v3 }) => RandomEventManager.getItemNum(event.itemInfo, v2) >= v3);
  }

  /** Returns how many of an item the server counts towards the task. */
  static getItemNum(itemInfo: readonly pb.randomEventItem[], itemId: number): number {
    return itemInfo.find((each) => each.itemId === itemId)?.finish ?? 0;
  }

  /** Returns whether the reward depends on the player's choice in the story. */
  static checkAnimateHaveChoice(taskReward: readonly xls.triple[]): boolean {
    return taskReward.some(({ v1 }) => v1 !== taskReward[0].v1);
  }

  /** Claims the reward of the event's current task. The server then pushes the next task. */
  static async getTaskReward(eventId: number, onReply?: () => void): Promise<void> {
    const taskId = RandomEventManager.getEventInfoById(eventId)?.taskId;
    const { rewardInfo } = await net.sendAndWait(new pb.cs_get_random_event_reward({ eventId }));
    onReply?.();
    alert.showReward(GoodsInfo.createArray(rewardInfo));
    if (taskId === RandomEventManager.getXlsInfoByID(eventId)?.at(-1)?.taskId) {
      RandomEventManager.drop(eventId);
    }
  }

  private static randomEventNotice({ simpleEventInfo }: pb.sc_random_event_info_notify): void {
    RandomEventManager.store(simpleEventInfo);
  }

  private static store(events: readonly pb.simpleRandomEvent[]): void {
    for (const event of events) {
      RandomEventManager._eventHashMap.add(event.eventId, event);
      RandomEventManager.checkAddToMap(event);
    }
    RandomEventManager.refreshNpc();
    EventManager.event(globalEvent.RANDOM_EVENT_INFO_NOTICE);
  }

  private static drop(eventId: number): void {
    RandomEventManager._eventHashMap.remove(eventId);
    RandomEventManager.refreshNpc();
  }

  private static timeRefresh(): void {
    const now = ServerManager.curServerTime;
    const isPast = (end: number) => end > 0 && now > end;
    for (const { eventId, taskEndTime, eventEndTime } of RandomEventManager._eventHashMap.getValues()) {
      if (isPast(taskEndTime) || isPast(eventEndTime)) RandomEventManager.drop(eventId);
    }
  }

  private static parseEventInfo(): void {
    const tasks = xls.get('randomTask').getValues();
    RandomEventManager._eventXlsInfoHashMap = groupBy(tasks, (task) => task.eventId);
  }

  // ---- characters on the map

  private static changeMapSucc(): void {
    RandomEventManager.clearMap();
    RandomEventManager._mapNpc = [];
    for (const event of RandomEventManager._eventHashMap.getValues()) RandomEventManager.checkAddToMap(event);
    RandomEventManager.refreshNpc();
  }

  private static clearMap(): void {
    for (const npc of RandomEventManager._mapNpc ?? []) npc.destroy();
    RandomEventManager._mapNpc = undefined;
  }

  private static checkAddToMap({ eventId }: pb.simpleRandomEvent): void {
    const figures = RandomEventManager._mapNpc;
    const first = RandomEventManager.getXlsInfoByID(eventId)?.[0];
    if (!figures || !first || figures.some(({ eventID }) => eventID === eventId)) return;
    const [, mapId] = first.npc;
    if (mapId === MapObjectTouchManager.getCurrMapID())
      figures.push(RandomEventManager.addOneNpcToMap(first));
  }

  private static addOneNpcToMap({ eventId, npc: [roleId, , row, col] }: EventTask): RandomEventMapNpc {
    const npc = new RandomEventMapNpc(roleId, eventId);
    const { x, y } = MapInfo.calPositionByRowAndCol(row, col);
    // Keep the whole figure on the map. In a cell near the lower edge, its legs would be outside.
    npc.pos(x, Math.min(y, MapInfo.mapHeight - npc.height));
    npc.on(Events.MOUSE_DOWN, RandomEventManager, RandomEventManager.onNpcClick, [npc]);
    return MapManager.peopleLayer!.addChild(npc);
  }

  private static refreshNpc(): void {
    RandomEventManager._mapNpc = RandomEventManager._mapNpc?.filter((npc) => {
      const event = RandomEventManager.getEventInfoById(npc.eventID);
      if (event) npc.showState(RandomEventManager.stageOf(event));
      else npc.destroy();
      return event;
    });
  }

  private static stageOf({ eventId, taskEndTime }: pb.simpleRandomEvent): number {
    if (taskEndTime <= 0) return TASK_STAGE.NOT_BEGUN;
    return RandomEventManager.checkCanFinish(eventId) ? TASK_STAGE.TO_CLAIM : TASK_STAGE.RUNNING;
  }

  private static async onNpcClick(npc: RandomEventMapNpc, press: SpriteEvent): Promise<void> {
    // Stop the event, so that the map does not start a drag. The panel will cover the map, which would then miss the
    // end of the drag.
    press.stopPropagation();
    const eventId = npc.eventID;
    if (npc.state === TASK_STAGE.NOT_BEGUN) await net.sendAndWait(new pb.cs_random_event_opt({ eventId }));
    // Meanwhile the event may have ended, the player may have left, or an earlier tap may have opened the panel.
    if (!RandomEventManager._mapNpc?.includes(npc) || ModuleManager.checkModuleOpen('randomEvent')) return;
    const task = xls.get('randomTask').get(RandomEventManager.getEventInfoById(eventId)!.taskId);
    const panel = task?.taskType === DELIVERY ? 'RandomEventInfoPanel' : 'RandomEventPlotPanel';
    await ModuleManager.open(`randomEvent.${panel}`, eventId);
  }
}
