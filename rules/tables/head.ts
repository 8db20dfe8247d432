import type { Pair } from '../Pair';

export interface HeadColumns {
  headId: number;
  name: string;
  /** {one of `HEAD_KIND`, value that this kind requires} */
  require: Pair;
  newTag: number;
  /** How to get it. */
  description: string;
}

declare module '../tables' {
  interface Tables {
    /** Head portraits, each for one sex. */
    userHead: HeadColumns & { sex: number };
    userHeadFrame: HeadColumns;
  }
}
