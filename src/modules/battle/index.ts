export { BattleModule } from './BattleModule';

/**
 * Types the name `battle` in `Scripts` as this module's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    battle: typeof import('.');
  }
}
