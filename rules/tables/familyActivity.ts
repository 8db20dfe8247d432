import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    familyActivity: {
      /** 1 Monday to 7 Sunday. */
      week: number;
      activity: number[];
      /** One for each activity, as "19:00:00". */
      openTime: string[];
    };
    familyActivityAlert: {
      /** Its hundreds are the kind of activity. */
      id: number;
      /** Before (1) or after (2) the opening, and how many minutes. */
      alertTime: Pair;
      alertCon: string;
    };
  }
}
