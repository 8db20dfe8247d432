export { AdventureModule } from './AdventureModule';

/**
 * Adds this module's type to `Scripts` under the key `adventure`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    adventure: typeof import('.');
  }
}
