export { MeadowModule } from './MeadowModule';
export { SeedModule } from './SeedModule';

/**
 * Declaration merging adds this folder's exports to `Scripts` under `gallery`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    gallery: typeof import('.');
  }
}
