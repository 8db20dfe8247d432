export { ShopModule } from './ShopModule';

/**
 * Exports the plant shop's module and adds it to `Scripts` as `shop`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    shop: typeof import('.');
  }
}
