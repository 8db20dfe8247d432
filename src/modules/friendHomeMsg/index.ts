export { FriendHomeMsgModule } from './FriendHomeMsgModule';

/**
 * Lets typed code find this module by the name "friendHomeMsg".
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    friendHomeMsg: typeof import('.');
  }
}
