export { LinkGameModule } from './LinkGameModule';

/**
 * Declaration merging adds this folder's exports to `Scripts` under `linkGame`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    linkGame: typeof import('.');
  }
}
