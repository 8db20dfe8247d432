import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Activities of families on each weekday. */
    familyActivity: {
      /** Weekday, from 1 (Monday) to 7 (Sunday). */
      week: number;
      /** Activities of the day: 1 quiz, 2 raid, 3 picking. 0 has no effect. */
      activity: number[];
      /** Start of each activity, such as "19:00:00". */
      openTime: string[];
    };
    /** Reminders of family activities. */
    familyActivityAlert: {
      /** The hundreds are the number of the activity: 101 belongs to activity 1. */
      id: number;
      /** Time of the reminder: {1 before or 2 after the start, minutes}. */
      alertTime: Pair;
      alertCon: string;
    };
  }
}
