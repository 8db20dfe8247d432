export { FriendMainModule } from './FriendMainModule';

/**
 * Adds the key "friends", typed as this index, to Scripts.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    friends: typeof import('.');
  }
}
