import { EventManager } from '#core/event/EventManager';
import { allowUnhandled } from '#core/net/rejections';

export const SCREENS_CLOSED = { id: 0, desc: 'a new connection has closed all screens' };
allowUnhandled(SCREENS_CLOSED);

/**
 * Waits for the work of a screen. Rejects when a lost connection closes all screens, because the replies may never
 * come.
 */
export async function unlessScreensClose<Result>(work: Promise<Result>): Promise<Result> {
  const gone = new Promise<never>((_, reject) =>
    EventManager.once('reconnect_closes_screens', work, () => reject(SCREENS_CLOSED)),
  );
  try {
    return await Promise.race([work, gone]);
  } finally {
    EventManager.offAllCaller(work);
  }
}
