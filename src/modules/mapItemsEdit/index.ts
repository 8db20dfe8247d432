export { MapItemsEditModule } from './MapItemsEditModule';

/**
 * Adds this module's type to `Scripts` under the key `mapItemsEdit`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    mapItemsEdit: typeof import('.');
  }
}
