/*
 * Shows the private chat partners and keeps the model's selection, unread counts and cached
 * partners in step. Incoming messages go through `receive`, while taps, deletions and `showUsers`
 * lead to `listSelect`, which loads the history if needed and announces the conversation by
 * `HISTORY_CHAT`. Both paths change the shared `ChatModel` first and then refill the list from it.
 */
import { ChatManager } from '#clientCore/chat/ChatManager';
import { ChatModel } from '#clientCore/chat/ChatModel';
import { ChatSCommand } from '#clientCore/chat/ChatSCommand';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { PRIVATE_UNREAD } from '#rules/chat';
import { PrivateChatUI } from '#ui/chat/PrivateChatUI';
import { cardSkin } from '../component';

const MOST_COUNTED = 99;
const model = ChatModel.ins;

/** The column of private chat partners. The model's `privateUserID` is the selected one. */
export class PrivateChat extends viewOf(PrivateChatUI) {
  private readonly peers = this.bindList(this.list, {
    render: (cell, peer: pb.private_msg_t) => {
      cell.bg.skin = cardSkin(peer.chatUid === model.privateUserID);
      cell.head.skin = ItemsInfo.getItemIconUrl(peer.headImage);
      cell.frame.skin = peer.headFrame ? ItemsInfo.getItemIconUrl(peer.headFrame) : '';
      cell.txName.text = peer.sendNick;
      cell.numBg.visible = peer.counts > 0;
      // A count of 99 is shown as it is, and 100 becomes `99+`.
      cell.txNum.text = peer.counts > MOST_COUNTED ? `${MOST_COUNTED}+` : peer.counts;
    },
    keyOf: ({ chatUid }) => chatUid,
    taps: { del: (peer) => this.deleteUser(peer.chatUid) },
    onTap: ({ chatUid }) => {
      // A tap on the selected partner would only load and announce the same conversation again.
      if (chatUid !== model.privateUserID) void this.listSelect(chatUid);
    },
  });

  /** Keeps the selected partner if it is still listed; otherwise selects the first. */
  showUsers(): void {
    const { privateUsers: users, privateUserID: shown } = model;
    void this.listSelect((users?.get(shown) ?? users?.getValues()[0])?.chatUid ?? 0);
  }

  /**
   * Counts a message from another player as unread, unless that conversation is open. Also updates the sender's name
   * and picture.
   */
  receive({ sendUid: chatUid, sendNick, headimage: headImage, headFrameId: headFrame }: pb.chat_msg_t): void {
    const users = model.privateUsers;
    if (!users) return;
    const known = users.get(chatUid) ?? new pb.private_msg_t({ chatUid });
    const peer = update(known, { sendNick, headImage, headFrame });
    // A first message from a new partner enters the map here, so it gets a cell in the refill
    // below.
    users.add(chatUid, peer);
    if (chatUid === model.privateUserID) this.markRead(chatUid);
    else peer.counts++;
    this.updateUsers();
  }

  private updateUsers(): void {
    this.peers.array = model.privateUsers?.getValues() ?? [];
  }

  /** 0 selects no partner. */
  private async listSelect(uid: number): Promise<void> {
    // Must be read before the next line overwrites the selection.
    const isShown = uid === model.privateUserID;
    model.privateUserID = uid;
    const peer = model.privateUsers?.get(uid);
    if (peer) peer.counts = 0;
    this.updateUsers();
    // With a partner, the event carries no lines yet, and they follow below. With none, it carries
    // an empty list. Reselecting the shown partner skips this step, so the open conversation is
    // not reset.
    if (!peer || !isShown) model.event(ChatModel.HISTORY_CHAT, peer ? [] : [[]]);
    if (!peer) return;
    if (ChatManager.nextPageOf(uid) > 1) this.markRead(uid);
    else {
      await this.wait(ChatSCommand.ins.getOlderLines(uid));
      void RedPoint.reqRedPointRefresh(PRIVATE_UNREAD);
    }
    // The player may have chosen another partner during the wait. The late reply must then not
    // replace the newer conversation.
    if (uid === model.privateUserID) model.event(ChatModel.HISTORY_CHAT, [ChatManager.conversationWith(uid)]);
  }

  private markRead(uid: number): void {
    net.send(new pb.cs_clear_chat_unread_cnt({ uid }));
    void RedPoint.reqRedPointRefresh(PRIVATE_UNREAD);
  }

  private async deleteUser(uid: number): Promise<void> {
    await this.wait(ChatSCommand.ins.deleteChat(uid));
    void RedPoint.reqRedPointRefresh(PRIVATE_UNREAD);
    model.privateUsers?.remove(uid);
    // The removed partner is no longer found, so `showUsers` moves to the first one left, or to 0
    // if there is none.
    if (uid === model.privateUserID) this.showUsers();
    else this.updateUsers();
  }
}
