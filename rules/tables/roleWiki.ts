import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Pictures that tell a story about several roles. */
    illustrationBase: {
      illustrationID: number;
      illustrationName: string;
      /** Ids of the roles in the picture. */
      awakeID: number[];
      /** Position of each role in the small picture: {x, y}. */
      rolePoint: Pair[];
      illustrationStory: string;
    };
  }
}
