import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.BEAN_LOAD_PRO]: [tip: string, percentage: number];
  }
}

/** Sends the start-up progress to the login screen, and waits until its progress bar has reached this value. */
export function waitProgress(text: string, value: number): Promise<void> {
  return new Promise((resolve) => {
    EventManager.once(globalEvent.BEAN_LOAD_PRO_SUC, waitProgress, resolve);
    EventManager.event(globalEvent.BEAN_LOAD_PRO, [text, value]);
  });
}
