/*
 * Numbers the album's pages and lets code ask for one through a global event, without a reference
 * to the module that shows it.
 */
import { EventManager } from '#core/event/EventManager';

/** The pages of the album. */
export const PANEL = {
  BASE: 0,
  EVENT: 1,
  CG: 2,
  CLOTH: 3,
  COLLECT: 4,
  GARDEN: 5,
  ROLE: 6,
  BADGE: 7,
  WEEKLY_RECORD: 8,
  HISTORY: 9,
} as const;
export type PANEL = (typeof PANEL)[keyof typeof PANEL];

export const EV_CHAGE_PANEL = 'collection.changePanel';

/**
 * Types the event's arguments.
 */
declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [EV_CHAGE_PANEL]: [page: PANEL, datum?: unknown];
  }
}

export function turnTo(page: PANEL): void {
  EventManager.event(EV_CHAGE_PANEL, [page]);
}
