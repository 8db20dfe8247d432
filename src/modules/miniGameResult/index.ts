export { MiniGameResultModule } from './MiniGameResultModule';

/**
 * Adds this module's type to `Scripts` under the key `miniGameResult`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    miniGameResult: typeof import('.');
  }
}
