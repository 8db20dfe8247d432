export { FamilyShopModule } from './FamilyShopModule';

declare module '#core/base/moduleNames' {
  interface Scripts {
    familyShop: typeof import('.');
  }
}
