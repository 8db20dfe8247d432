import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    illustrationBase: {
      illustrationID: number;
      illustrationName: string;
      /** Ids of the roles in the picture. */
      awakeID: number[];
      /** Position of each role in the small picture. */
      rolePoint: Pair[];
      illustrationStory: string;
    };
  }
}
