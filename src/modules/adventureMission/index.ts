export { AdventureMissionModule } from './AdventureMissionModule';

/**
 * Adds the type of this module's exports to Scripts as adventureMission.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    adventureMission: typeof import('.');
  }
}
