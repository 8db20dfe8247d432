export { SpirittreeModule } from './SpirittreeModule';

/**
 * Types the `spirittree` entry of `Scripts` as this module's own exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    spirittree: typeof import('.');
  }
}
