import type { Pair } from '../Pair';

export interface HeadColumns {
  headId: number;
  name: string;
  /** Condition for getting the portrait or frame: {one of `HEAD_KIND`, value}. */
  require: Pair;
  /** 1 if it is new. Among those that the player does not have, new ones are listed first. */
  newTag: number;
  /** Text that says how to get it. */
  description: string;
}

declare module '../tables' {
  interface Tables {
    /** Head portraits, each for one sex. */
    userHead: HeadColumns & { sex: number };
    userHeadFrame: HeadColumns;
  }
}
