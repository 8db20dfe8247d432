import { EventManager } from '#core/event/EventManager';
import { LoadingManager } from './LoadingManager';

/** Shows the spinner until the work is done. A reconnect removes the spinner, so it is then shown again. */
export async function withSpinner<Result>(work: Promise<Result>): Promise<Result> {
  LoadingManager.showSmall();
  EventManager.on('reconnected', work, () => LoadingManager.showSmall());
  try {
    return await work;
  } finally {
    EventManager.offAllCaller(work);
    void LoadingManager.hideSmall(true);
  }
}
