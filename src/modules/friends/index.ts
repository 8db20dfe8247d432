export { FriendMainModule } from './FriendMainModule';
