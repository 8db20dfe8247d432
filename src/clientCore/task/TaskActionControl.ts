import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';

const STORY = 1;

/** Plays the talks of a task one after another: "1/11008;1/11009" are two stories. */
export class TaskActionControl {
  static async playAction(chain: string, caller: unknown, callBack: () => void): Promise<void> {
    for (const entry of chain.split(';')) {
      const [type, id] = entry.split('/');
      if (Number(type) !== STORY) continue;
      await new Promise((resolve) => AnimateMovieManager.showAnimateMovie(id, null, resolve));
    }
    callBack.call(caller);
  }
}
