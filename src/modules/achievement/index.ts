export { AchievementModule } from './AchievementModule';

/**
 * Types only: `typeof import` loads nothing at run time.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    achievement: typeof import('.');
  }
}
