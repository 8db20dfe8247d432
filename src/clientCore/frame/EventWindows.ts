import { serverTime } from '#core/net/serverClock';
import { HashMap } from '#core/util/HashMap';

declare module '#core/xls/xls' {
  interface Tables {
    eventControl: EventRow;
  }
}

export interface EventRow {
  eventId: number;
  /** Start and end as local times, "2020-3-9 8:00:00_2020-4-1 0:00:00". */
  eventTime: string;
  /** 1 when switched off */
  eventOff: number;
}

interface Window {
  /** Seconds. */
  startTime: number;
  endTime: number;
  eventOff: boolean;
}

/** When the timed events run. */
export class EventWindows {
  private readonly hash = new HashMap<Window>();

  fill(rows: readonly EventRow[]): void {
    for (const { eventId, eventTime, eventOff } of rows) {
      const [startTime, endTime] = eventTime.split('_').map(toSeconds);
      this.hash.add(eventId, { startTime, endTime, eventOff: eventOff === 1 });
    }
  }

  isOver(eventId: number): boolean {
    const window = this.hash.get(eventId);
    if (!window) return false;
    const now = serverTime();
    return window.eventOff || now < window.startTime || now > window.endTime;
  }

  timesOf(eventId: number): number[] {
    const window = this.hash.get(eventId);
    return window ? [window.startTime, window.endTime] : [];
  }
}

/** Read by hand: browsers differ on dates without leading zeros. NaN, which no time lies beyond, if unreadable. */
function toSeconds(text: string): number {
  const [year, month, day, hour, minute, second] = (text.match(/\d+/g) ?? []).map(Number);
  return new Date(year, month - 1, day, hour, minute, second).getTime() / 1000;
}
