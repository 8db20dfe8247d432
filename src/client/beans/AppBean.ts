/** A step of the start-up. It has ended when `start` resolves. If `start` fails, it is called again. */
export interface AppBean {
  /**
   * Downloads the files that every player needs, before the step itself runs. It never fails: `start` loads missing
   * files again.
   */
  loadAhead?(): Promise<unknown>;
  /**
   * Sends the requests whose replies `start` waits for. Called for all steps as soon as the player has entered, so that
   * the replies arrive together. A step that changes the request of its `start` must change it here too.
   */
  sendAhead?(): void;
  start(): Promise<void>;
}
