export { FamilyAcModule } from './FamilyAcModule';

/**
 * Types this module's exports under the key `familyAc` in `Scripts`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    familyAc: typeof import('.');
  }
}
