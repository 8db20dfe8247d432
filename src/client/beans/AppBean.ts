/** One unit of start-up work. It is done when `start` settles, and may be started again after a failure. */
export interface AppBean {
  start(): Promise<void>;
}
