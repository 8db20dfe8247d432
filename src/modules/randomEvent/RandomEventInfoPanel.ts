/*
 * Shows the goods that a task asks for, how many of them are credited, and the rewards. One
 * EventTask is fixed in init for the life of the panel, and later redraws look up that task's live
 * record through it. The goods are first drawn after the preload, then again at each notice about
 * the event. Choosing one of the goods closes the panel and leads to a place where it may be found
 * or made.
 */
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapManager } from '#clientCore/map/MapManager';
import { RandomEventManager } from '#clientCore/randomEvent/RandomEventManager';
import { showCharacter, showGoods, showRewards } from '#clientCore/task/errand';
import { globalEvent } from '#core/event/globalEvent';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { RandomEventInfoUI } from '#ui/randomEvent/panel/RandomEventInfoUI';
import { EventTask } from './EventTask';

/** The range of the ids of goods that are gathered on the world's maps. */
const WILD_GOODS = { above: 710000, below: 720000 };

/** An event's task that asks for goods. The panel is opened with the id of the event. */
export class RandomEventInfoPanel extends viewOf(RandomEventInfoUI) {
  private task!: EventTask;

  override init(eventId: number): void {
    const task = EventTask.current(eventId);
    if (!task) {
      this.destroy();
      return;
    }
    this.task = task;
    showCharacter(this, task.roleId);
    this.txTilte.text = task.row.taskTitle;
    this.txDesc.text = task.row.taskDes;
    showRewards(this.rewardList, task.rewards());
    // goFor searches this table without waiting for it, so it has to be loaded before the goods
    // are drawn.
    this.addPreLoad(xls.load('mapObject'));
  }

  override onPreloadOver(): void {
    this.updateTask();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onDeliberateClick(this.btnGet, this.onReward);
    this.onEvent(globalEvent.RANDOM_EVENT_INFO_NOTICE, this.updateTask);
    this.everySecond((now) => this.task.showTime(this, now));
  }

  private updateTask(): void {
    const { record, row } = this.task;
    // The event has ended or gone on to another task. The old goods stay on view until the next
    // tick of showTime closes the panel.
    if (!record) return;
    const credited = (itemId: number) => RandomEventManager.getItemNum(record.itemInfo, itemId);
    showGoods(this.taskList, row.taskGoods, credited, (itemId) => this.goFor(itemId));
    this.btnGet.disabled = !RandomEventManager.checkCanFinish(row.eventId);
  }

  private goFor(itemId: number): void {
    this.isPromptlyClose = true;
    this.destroy();
    // Both bounds are exclusive: 710001 to 719999 lead to a map, while 710000 and 720000 open the
    // production screen.
    if (itemId <= WILD_GOODS.above || itemId >= WILD_GOODS.below) {
      void ModuleManager.open('produce.ProduceModule');
      return;
    }
    const places = xls.get('mapObject').getValues();
    // The first row with this id decides the map, even if several maps have the goods. Without a
    // row, the general world map opens.
    const place = places.find(({ mapObjId }) => mapObjId === itemId);
    if (place) void MapManager.enterWorldMap(place.mapId);
    else void ModuleManager.open('worldMap.WorldMapModule');
  }

  private onReward(): Promise<void> {
    return RandomEventManager.getTaskReward(this.task.row.eventId, () => this.destroy());
  }
}
