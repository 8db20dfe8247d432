export { RebateModule } from './RebateModule';

/**
 * Types this folder's exports under the key `rebate`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    rebate: typeof import('.');
  }
}
