export { TestModule } from './TestModule';

/**
 * Merges this folder's exports into `Scripts` under the key `test`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    test: typeof import('.');
  }
}
