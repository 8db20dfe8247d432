export { FamilyTailorModule } from './FamilyTailorModule';

/**
 * Gives the script name `familyTailor` the type of this folder's exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    familyTailor: typeof import('.');
  }
}
