/** Plays story movies. None has been filmed yet, so each is over at once, without a choice made. */
export class AnimateMovieManager {
  /** The callback gets the options that the player chose, counted from 0. */
  static showAnimateMovie(_id: string, caller?: unknown, callBackFun?: (choices: number[]) => void): void {
    callBackFun?.call(caller, []);
  }
}
