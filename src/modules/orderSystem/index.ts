export { OrderSystemModule } from './OrderSystemModule';

/**
 * Merging into `Scripts` ties the key `orderSystem` to this index's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    orderSystem: typeof import('.');
  }
}
