export { ElfEnergyModule } from './ElfEnergyModule';

/**
 * Types `Scripts.elfEnergy` as whatever this index exports.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    elfEnergy: typeof import('.');
  }
}
