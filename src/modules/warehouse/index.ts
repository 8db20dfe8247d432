export { WarehouseModule } from './WarehouseModule';

/**
 * Merges this folder's exports into `Scripts` under the key `warehouse`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    warehouse: typeof import('.');
  }
}
