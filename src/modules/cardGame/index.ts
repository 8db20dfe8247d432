export { CardGameModule } from './CardGameModule';

/**
 * Adds this module to the known scripts, typed by its exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    cardGame: typeof import('.');
  }
}
