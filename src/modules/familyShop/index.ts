export { FamilyShopModule } from './FamilyShopModule';
export { SellPanel } from './SellPanel';

/**
 * Gives the script name `familyShop` the type of this folder's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    familyShop: typeof import('.');
  }
}
