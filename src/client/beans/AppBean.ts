/** A step of the start-up. It has ended when `start` resolves. If `start` fails, it is called again. */
export interface AppBean {
  /**
   * Downloads the files that every player needs, before the step itself runs. It never fails: `start` loads missing
   * files again.
   */
  loadAhead?(): Promise<unknown>;
  start(): Promise<void>;
}
