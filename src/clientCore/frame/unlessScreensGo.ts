import { EventManager } from '#core/event/EventManager';
import { mayBeIgnored } from '#core/net/rejections';

export const SCREENS_GONE = { id: 0, desc: 'a new connection has closed all screens' };
mayBeIgnored(SCREENS_GONE);

/**
 * Waits for the work of a screen. Rejects when a lost connection closes all screens, because the replies may never
 * come.
 */
export async function unlessScreensGo<Result>(work: Promise<Result>): Promise<Result> {
  const gone = new Promise<never>((_, reject) =>
    EventManager.once('screens_lost', work, () => reject(SCREENS_GONE)),
  );
  try {
    return await Promise.race([work, gone]);
  } finally {
    EventManager.offAllCaller(work);
  }
}
