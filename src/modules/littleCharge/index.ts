export { LittleChargeModule } from './LittleChargeModule';

/**
 * Declaration merging adds this folder's exports to `Scripts` under `littleCharge`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    littleCharge: typeof import('.');
  }
}
