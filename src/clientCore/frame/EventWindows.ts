/*
 * Turns event rows into start and end seconds by id, then judges by server time whether an event
 * is outside its window. `fill` must run before the queries, because an id without a row counts as
 * not over and has no times.
 */
import { serverTime } from '#core/net/serverClock';
import { HashMap } from '#core/util/HashMap';
import { secondsOfText } from '#rules/eventWindow';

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
      const [startTime, endTime] = eventTime.split('_').map(secondsOfText);
      this.hash.add(eventId, { startTime, endTime, eventOff: eventOff === 1 });
    }
  }

  isOver(eventId: number): boolean {
    const window = this.hash.get(eventId);
    if (!window) return false;
    const now = serverTime();
    // Both end points belong to the window. A time before the start also counts as over.
    return window.eventOff || now < window.startTime || now > window.endTime;
  }

  timesOf(eventId: number): number[] {
    const window = this.hash.get(eventId);
    return window ? [window.startTime, window.endTime] : [];
  }
}
