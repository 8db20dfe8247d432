export { LayoutDialog } from './dialog/LayoutDialog';
export { FormationModule } from './FormationModule';

/**
 * Types `Scripts.formation` by this index, so a new export widens it.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    formation: typeof import('.');
  }
}
