export { BattleArrayModule } from './BattleArrayModule';

/**
 * Types the name `battleArray` in `Scripts` as this module's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    battleArray: typeof import('.');
  }
}
