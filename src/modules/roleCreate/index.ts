export { RoleCreateModule } from './RoleCreateModule';

/**
 * Adds this module's exports to the name-to-module map, for type checking.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    roleCreate: typeof import('.');
  }
}
