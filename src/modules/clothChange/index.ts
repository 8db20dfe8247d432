export { ClothChangeModule } from './ClothChangeModule';

/**
 * Adds this module's exports to the typed `Scripts` table under `clothChange`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    clothChange: typeof import('.');
  }
}
