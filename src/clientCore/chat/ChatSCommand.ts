import * as net from '#core/net/net';
import { pb } from '#pb';
import { ChatManager, ChatType } from './ChatManager';
import { ChatModel } from './ChatModel';

type OnLines = (lines: pb.chat_msg_t[]) => void;

/** What the chat asks of the server. A handler runs only when the server has answered. */
export class ChatSCommand {
  static readonly ins = new ChatSCommand();

  /** The last lines of a channel that several share. They replace what was kept of it. */
  async getChatHistory(chatType: number, onLines: OnLines): Promise<void> {
    const { lastMsgs } = await net.sendAndWait(new pb.cs_get_chat_info({ chatType }));
    const lines = lastMsgs.reverse();
    ChatManager.saveChats.add(chatType, lines);
    onLines(lines);
  }

  /** A page of a private talk, 1 being the newest, goes before what was kept of it. */
  async getPrivateHistory(chatUid: number, onLines: OnLines, page: number): Promise<void> {
    const request = new pb.cs_get_chat_info({ chatType: ChatType.PRIVATE, chatUid, page });
    const { lastMsgs } = await net.sendAndWait(request);
    const key = ChatManager.keyOfTalk(chatUid);
    const lines = [...lastMsgs.reverse(), ...(ChatManager.saveChats.get(key) ?? [])];
    ChatManager.saveChats.add(key, lines);
    onLines(lines);
  }

  async getPrivateUsers(onUsers: (users: pb.private_msg_t[]) => void): Promise<void> {
    const { privateUser } = await net.sendAndWait(new pb.cs_get_private_user());
    onUsers(privateUser);
  }

  async deleteChat(chatUid: number): Promise<void> {
    await net.sendAndWait(new pb.cs_delete_private_chat_msg({ chatUid }));
  }

  /** The sender, too, sees a message when the server hands it round. */
  sendChat(msg: pb.chat_msg_t): void {
    net.send(new pb.cs_send_chat_msg({ msg }));
  }

  /** Brings what the player has unlocked and used lately of a kind of component. */
  async getChatComponentInfo(compId: number): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_get_chat_components_info({ compId }));
    if (reply.recentUse.length > 0) ChatModel.ins.lately = { [compId]: reply.recentUse };
    for (const item of reply.unlockItem) ChatModel.ins.addUnlock(item);
  }

  /** Operation 1 unlocks a component, 2 uses it. */
  async useChatComponse(
    compId: number,
    optId: number,
    objectId: number,
    onDone: (unlocked: pb.unlockChatItem) => void,
  ): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_chat_component_opt({ compId, optId, objectId }));
    onDone(reply.unlockItem!);
  }

  async getChatBase(): Promise<void> {
    const { bubbleId } = await net.sendAndWait(new pb.cs_get_chat_base());
    ChatModel.ins.bubbleID = bubbleId;
  }
}
