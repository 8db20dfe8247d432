export { ShoppingMallModule } from './ShoppingMallModule';

/**
 * Exports the street's module and adds it to `Scripts` as `shoppingMall`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    shoppingMall: typeof import('.');
  }
}
