export { FamilyModule } from './FamilyModule';

/**
 * Makes the exports of this index the type of `Scripts.family`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    family: typeof import('.');
  }
}
