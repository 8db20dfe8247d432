import * as alert from '#clientCore/alert/alert';
import * as net from '#core/net/net';
import { pb } from '#pb';

/** Sends friend requests. Not in use: screens call `FriendManager`, which waits for the reply. */
export class CommonSCommand {
  static readonly ins = new CommonSCommand();

  addFriend(uid: number): void {
    net.send(new pb.cs_apply_add_friend({ friendUid: [uid] }));
    alert.showFWords('已发送！！');
  }
}
