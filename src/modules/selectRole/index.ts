export { SelectRoleModule } from './SelectRoleModule';

/**
 * Merges this module into `Scripts`, so the key `selectRole` is typed.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    selectRole: typeof import('.');
  }
}
