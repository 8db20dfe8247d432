export { DeliveryModule } from './DeliveryModule';

/**
 * Merges the exports of this folder into `Scripts` under the key `delivery`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    delivery: typeof import('.');
  }
}
