export { RainbowModule } from './RainbowModule';

/**
 * Types this folder's exports under the key `rainbow`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    rainbow: typeof import('.');
  }
}
