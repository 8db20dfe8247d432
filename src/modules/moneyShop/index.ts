export { MoneyShopModule } from './MoneyShopModule';

/**
 * Adds the exports of this folder to `Scripts` as types.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    moneyShop: typeof import('.');
  }
}
