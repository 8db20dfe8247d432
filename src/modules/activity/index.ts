export { ActivityModule } from './ActivityModule';

/**
 * Types the `activity` script as everything this folder exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    activity: typeof import('.');
  }
}
