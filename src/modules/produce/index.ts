export { ProduceModule } from './ProduceModule';

/**
 * Merges into `Scripts`, so `produce` there carries this module's exported type.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    produce: typeof import('.');
  }
}
