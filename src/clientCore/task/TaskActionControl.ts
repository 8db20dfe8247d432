import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { TimeUtil } from '#core/util/TimeUtil';

const STORY = 1;
const LOOK_AGAIN = 250;

/** Plays the talks of a task one after another: "1/11008;1/11009" are two stories. */
export class TaskActionControl {
  /** Ends with the last chain that was asked for. */
  private static queue = Promise.resolve();

  /** A chain waits for those before it, and for the end of a battle or another story. An empty one goes on at once. */
  static async playAction(chain: string, caller: unknown, callBack: () => unknown): Promise<void> {
    const entries = chain.split(';').map((entry) => entry.split('/'));
    const stories = entries.filter(([type]) => Number(type) === STORY).map(([, id]) => id);
    if (stories.length > 0) {
      TaskActionControl.queue = TaskActionControl.queue.then(() => tell(stories));
      await TaskActionControl.queue;
    }
    await callBack.call(caller);
  }
}

async function tell(stories: readonly string[]): Promise<void> {
  for (const id of stories) {
    while (GlobalConfig.isStoryTold || GlobalConfig.battleCopy) await TimeUtil.awaitTime(LOOK_AGAIN);
    await new Promise((resolve) => AnimateMovieManager.showAnimateMovie(id, null, resolve));
  }
}
