export { ScienceTreeModule } from './ScienceTreeModule';

/**
 * Types only: adds this folder's exports to `Scripts` as `scienceTree`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    scienceTree: typeof import('.');
  }
}
