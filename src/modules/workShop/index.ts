export { WorkShopModule } from './WorkShopModule';

/**
 * Merges this folder's exports into `Scripts` under the key `workShop`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    workShop: typeof import('.');
  }
}
