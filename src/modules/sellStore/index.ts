export { SellStoreModule } from './SellStoreModule';

/**
 * Exports the store's module and adds it to `Scripts` as `sellStore`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    sellStore: typeof import('.');
  }
}
