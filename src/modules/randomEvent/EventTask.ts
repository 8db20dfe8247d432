import { RandomEventManager } from '#clientCore/randomEvent/RandomEventManager';
import type { BaseModule } from '#core/base/BaseModule';
import { StringUtils } from '#core/util/StringUtils';
import * as xls from '#core/xls/xls';
import type { Label } from '#engine/Label';
import type { pb } from '#pb';

/** The task for which a panel was opened. While the panel is open, the event may go on to its next task, or end. */
export class EventTask {
  private constructor(readonly row: xls.Row<'randomTask'>) {}

  static current(eventId: number): EventTask | null {
    const event = RandomEventManager.getEventInfoById(eventId);
    const row = event && xls.get('randomTask').get(event.taskId);
    return row ? new EventTask(row) : null;
  }

  get roleId(): number {
    return this.row.npc[0];
  }

  /** The event's current record; null when this task is over. */
  get record(): pb.simpleRandomEvent | null {
    const event = RandomEventManager.getEventInfoById(this.row.eventId);
    return event?.taskId === this.row.taskId ? event : null;
  }

  /** All possible rewards, or only those for one option of the task's story. */
  rewards(option?: number): { id: number; cnt: number }[] {
    return this.row.taskReward
      .filter(({ v1 }) => option === undefined || v1 === option)
      .map(({ v2, v3 }) => ({ id: v2, cnt: v3 }));
  }

  /** Shows the time until the task or the event ends, and closes the panel when it has ended. */
  showTime(panel: BaseModule & { txtRestTime: Label }, now: number): void {
    const { record } = this;
    const ends = [record?.taskEndTime ?? 0, record?.eventEndTime ?? 0].filter((end) => end > 0);
    const left = Math.min(...ends) - now;
    if (!record || left < 0) panel.destroy();
    else panel.txtRestTime.text = ends.length > 0 ? StringUtils.getDateStr(left) : '不限时';
  }
}
