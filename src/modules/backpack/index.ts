export { BackpackModule } from './BackpackModule';

/**
 * Adds the type of this module's exports to Scripts as backpack.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    backpack: typeof import('.');
  }
}
