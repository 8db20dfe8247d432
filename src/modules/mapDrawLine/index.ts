export { MapDrawLineModule } from './MapDrawLineModule';

/**
 * Adds this module's type to `Scripts` under the key `mapDrawLine`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    mapDrawLine: typeof import('.');
  }
}
