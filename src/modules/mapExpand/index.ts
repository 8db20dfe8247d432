export { MapExpandModule } from './MapExpandModule';

/**
 * Adds this module's type to `Scripts` under the key `mapExpand`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    mapExpand: typeof import('.');
  }
}
