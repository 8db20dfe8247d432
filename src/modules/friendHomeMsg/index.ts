export { FriendHomeMsgModule } from './FriendHomeMsgModule';
