export { AdventureActModule } from './AdventureActModule';

/**
 * Adds this module's type to `Scripts` under the key `adventureAct`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    adventureAct: typeof import('.');
  }
}
