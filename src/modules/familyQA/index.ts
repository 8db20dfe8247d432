export { FamilyQAModule } from './FamilyQAModule';

/**
 * Types this module's exports under the key `familyQA` in `Scripts`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    familyQA: typeof import('.');
  }
}
