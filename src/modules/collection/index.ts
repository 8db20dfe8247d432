export { CollectionModule } from './CollectionModule';

/**
 * Adds this module's exports to `Scripts` under the key `collection`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    collection: typeof import('.');
  }
}
