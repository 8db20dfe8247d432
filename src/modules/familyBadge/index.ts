export { FamilyBadgePanel } from './FamilyBadgePanel';

/**
 * Types this module's exports under the key `familyBadge` in `Scripts`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    familyBadge: typeof import('.');
  }
}
