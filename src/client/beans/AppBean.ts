/** One unit of start-up work. It is done when `start` settles, and may be started again after a failure. */
export interface AppBean {
  /** Fetches what any player needs of it, ahead of its turn. It never fails, and `start` fetches what did not come. */
  loadAhead?(): Promise<unknown>;
  start(): Promise<void>;
}
