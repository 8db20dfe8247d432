export { RechargeActivityModule } from './RechargeActivityModule';

/**
 * Declares this folder's exports under its module name, for type checking only.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    rechargeActivity: typeof import('.');
  }
}
