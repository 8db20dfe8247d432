export { FightInfoModule } from './FightInfoModule';

/**
 * Merges this folder's exports into `Scripts` for type checking; nothing runs here.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    fightInfo: typeof import('.');
  }
}
