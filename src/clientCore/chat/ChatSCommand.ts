import { replyOrDone } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { ChatManager, ChatType } from './ChatManager';
import { ChatModel } from './ChatModel';

type OnLines = (lines: pb.chat_msg_t[]) => void;

const UNLOCK = 1;

/**
 * Key that identifies a message. Equal texts have different times, unless they arrived together after a stall. Such a
 * pair may lack one message if it lies on the border between two pages.
 */
const messageKey = ({ sendUid, sendTime, content }: pb.chat_msg_t) => `${sendUid} ${sendTime} ${content}`;

/** Requests of the chat. Handlers run only if the request succeeds. */
export class ChatSCommand {
  static readonly ins = new ChatSCommand();

  /**
   * Loads the last messages of a shared channel. They replace the cached ones, except for family notices that only the
   * client has.
   */
  async getChatHistory(chatType: number, onLines: OnLines): Promise<void> {
    const { lastMsgs } = await net.sendAndWait(new pb.cs_get_chat_info({ chatType }));
    const kept = ChatManager.saveChats.get(chatType) ?? [];
    const isKnown = ({ content, sendTime }: pb.chat_msg_t) =>
      lastMsgs.some((line) => line.content === content && line.sendTime === sendTime);
    const isNotice = (line: pb.chat_msg_t) => line.sendUid === 0 && !isKnown(line);
    const notices = chatType === ChatType.FAMILY ? kept.filter(isNotice) : [];
    const lines = [...notices, ...lastMsgs.reverse()].sort((a, b) => a.sendTime - b.sendTime);
    ChatManager.saveChats.add(chatType, lines);
    ChatManager.loadedChannels.add(chatType);
    onLines(lines);
  }

  /**
   * Loads a page of a private conversation and adds it to the cache. Page 1 is the newest. New messages shift the
   * pages, so a page may contain messages that are already cached. Returns how many messages the page had, and how many
   * of them were new.
   */
  async getPrivateHistory(chatUid: number, page: number): Promise<{ got: number; added: number }> {
    const request = new pb.cs_get_chat_info({ chatType: ChatType.PRIVATE, chatUid, page });
    const { lastMsgs } = await net.sendAndWait(request);
    const kept = ChatManager.conversationWith(chatUid);
    const known = new Set(kept.map(messageKey));
    const fresh = lastMsgs.reverse().filter((line) => !known.has(messageKey(line)));
    const lines = [...fresh, ...kept].sort((a, b) => a.sendTime - b.sendTime);
    ChatManager.saveChats.add(ChatManager.conversationKey(chatUid), lines);
    if (lastMsgs.length > 0) ChatManager.pages.set(chatUid, page + 1);
    return { got: lastMsgs.length, added: fresh.length };
  }

  /**
   * Loads older messages of a private conversation, and skips pages whose messages are all cached already. Returns how
   * many messages were added.
   */
  async getOlderLines(chatUid: number): Promise<number> {
    const { got, added } = await this.getPrivateHistory(chatUid, ChatManager.nextPageOf(chatUid));
    return got > 0 && added === 0 ? this.getOlderLines(chatUid) : added;
  }

  async getPrivateUsers(onUsers: (users: pb.private_msg_t[]) => void): Promise<void> {
    const { privateUser } = await net.sendAndWait(new pb.cs_get_private_user());
    onUsers(privateUser);
  }

  async deleteChat(chatUid: number): Promise<void> {
    await net.sendAndWait(new pb.cs_delete_private_chat_msg({ chatUid }));
    ChatManager.saveChats.remove(ChatManager.conversationKey(chatUid));
    ChatManager.pages.delete(chatUid);
  }

  /**
   * Sends a message, which the server also pushes back to its sender. After a lost connection, the message is sent
   * again. The server ignores it if it has already arrived.
   */
  async sendChat(msg: pb.chat_msg_t): Promise<void> {
    await net.sendAndWait(new pb.cs_send_chat_msg({ msg }), false, undefined, () => true);
  }

  /** Loads which phrases, emojis or speech bubbles the player has unlocked and recently used. */
  async getChatComponentInfo(compId: number): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_get_chat_components_info({ compId }));
    if (reply.recentUse.length > 0) ChatModel.ins.lately = { [compId]: reply.recentUse };
    for (const item of reply.unlockItem) ChatModel.ins.addUnlock(item);
  }

  /** Unlocks (`optId` 1) or uses (`optId` 2) a phrase, emoji or speech bubble. */
  async useChatComponse(
    compId: number,
    optId: number,
    objectId: number,
    onDone: (unlocked: pb.unlockChatItem) => void,
  ): Promise<void> {
    const request = new pb.cs_chat_component_opt({ compId, optId, objectId });
    const endTime = () => ChatModel.ins.getUnlockInfo(objectId);
    const reply = await replyOrDone(net.sendAndWait(request), async () => {
      await this.getChatComponentInfo(compId);
      return optId === UNLOCK && endTime() >= 0;
    });
    onDone(reply?.unlockItem ?? new pb.unlockChatItem({ objectId, endTime: endTime() }));
  }

  async getChatBase(): Promise<void> {
    const { bubbleId } = await net.sendAndWait(new pb.cs_get_chat_base());
    ChatModel.ins.bubbleID = bubbleId;
  }
}
