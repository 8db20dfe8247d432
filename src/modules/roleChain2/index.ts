export { RoleChainModule } from './RoleChainModule';

/**
 * Adds this module's exports to the name-to-module map, for type checking.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    roleChain2: typeof import('.');
  }
}
