export { WorldMapModule } from './WorldMapModule';

/**
 * Registers the type of this module's exports under worldMap; nothing is imported at run time.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    worldMap: typeof import('.');
  }
}
