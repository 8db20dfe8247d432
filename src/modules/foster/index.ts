export { FosterModule } from './FosterModule';

/**
 * Merges this module's type into Scripts under the key "foster".
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    foster: typeof import('.');
  }
}
