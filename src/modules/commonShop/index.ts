export { CommonShopModule } from './CommonShopModule';

/**
 * Adds this module's exports to `Scripts` under the key `commonShop`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    commonShop: typeof import('.');
  }
}
