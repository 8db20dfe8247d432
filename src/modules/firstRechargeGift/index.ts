export { FirstRechargeGift } from './FirstRechargeGift';

/**
 * The key `firstRechargeGift` gets the type of this folder's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    firstRechargeGift: typeof import('.');
  }
}
