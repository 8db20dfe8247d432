import { serverTime } from '#core/net/serverClock';
import { HashMap } from '#core/util/HashMap';
import { secondsOfText } from '#rules/eventWindow';
import type { Row } from '#rules/tables';

type EventRow = Pick<Row<'eventControl'>, 'eventId' | 'eventTime' | 'eventOff'>;

interface Window {
  /** Start of the event, as Unix time in seconds. */
  startTime: number;
  /** End of the event, as Unix time in seconds. */
  endTime: number;
  eventOff: boolean;
}

/** The times at which timed events run. */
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
    return window.eventOff || now < window.startTime || now > window.endTime;
  }

  timesOf(eventId: number): number[] {
    const window = this.hash.get(eventId);
    return window ? [window.startTime, window.endTime] : [];
  }
}
