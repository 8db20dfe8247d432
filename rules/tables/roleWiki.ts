import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    illustrationBase: {
      illustrationID: number;
      illustrationName: string;
      /** The roles in the picture, and where each stands in the small one. */
      awakeID: number[];
      rolePoint: Pair[];
      illustrationStory: string;
    };
  }
}
