export { RoleWikiModule } from './RoleWikiModule';

/**
 * Adds this module's exports to the name-to-module map, for type checking.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    roleWiki: typeof import('.');
  }
}
