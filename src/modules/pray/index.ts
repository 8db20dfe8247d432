export { PrayModule } from './PrayModule';

/**
 * Types the key `pray` by this index's exports, including `PrayModule`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    pray: typeof import('.');
  }
}
