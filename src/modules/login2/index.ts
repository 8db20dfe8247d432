export { LoginModule } from './LoginModule';

/**
 * Types the `login2` entry of `Scripts` as this folder's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    login2: typeof import('.');
  }
}
