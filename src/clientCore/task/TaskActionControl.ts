import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { TimeUtil } from '#core/util/TimeUtil';

const STORY = 1;
const CHECK_INTERVAL = 250;

/** Plays the stories of a task, one after another. The text "1/11008;1/11009" stands for two stories. */
export class TaskActionControl {
  /** Resolves when all stories that were requested so far have ended. */
  private static queue = Promise.resolve();

  /**
   * Plays stories, then calls `callBack`. Waits first for earlier stories, and for the end of a battle. If there are no
   * stories, `callBack` runs at once.
   */
  static async playAction(chain: string, caller: unknown, callBack: () => unknown): Promise<void> {
    const entries = chain.split(';').map((entry) => entry.split('/'));
    const stories = entries.filter(([type]) => Number(type) === STORY).map(([, id]) => id);
    if (stories.length > 0) {
      TaskActionControl.queue = TaskActionControl.queue.then(() => playStories(stories));
      await TaskActionControl.queue;
    }
    await callBack.call(caller);
  }
}

async function playStories(stories: readonly string[]): Promise<void> {
  for (const id of stories) {
    while (GlobalConfig.isStoryPlaying || GlobalConfig.battleCopy) await TimeUtil.awaitTime(CHECK_INTERVAL);
    await new Promise((resolve) => AnimateMovieManager.showAnimateMovie(id, null, resolve));
  }
}
