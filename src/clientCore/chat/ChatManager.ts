import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { ChatType } from '#rules/chat';

export { ChatType } from '#rules/chat';

type Component = xls.Row<'chatType'>;

const MAX_MESSAGES = 50;

/** Cache of recent chat messages. It is also filled while the chat screen is closed. */
export class ChatManager {
  static isCache = true;
  /**
   * Messages by channel, oldest first. Private conversations have a key of their own, see `conversationKey`. Callers
   * get the cached arrays themselves, not copies.
   */
  static readonly saveChats = new HashMap<pb.chat_msg_t[]>();
  /** Next page to load of each private conversation, by partner. All messages of earlier pages are cached. */
  static readonly pages = new Map<number, number>();
  /**
   * Shared channels (all except private conversations) whose history is cached. Of the other ones, the cache may lack
   * messages, so the chat loads their history when it shows them.
   */
  static readonly loadedChannels = new Set<number>();
  /** Rows of the table `chatType`: by kind (1 phrases, 2 emojis, 3 speech bubbles), then by the name of their tab. */
  static xlsMap: Record<number, HashMap<Component[]>> = {};

  /** Reads the phrases, emojis and speech bubbles from the table `chatType`, which must be loaded before. */
  static setup(): void {
    ChatManager.xlsMap = {};
    for (const [kind, rows] of groupBy(xls.get('chatType').getValues(), (row) => row.chatType).toArray())
      ChatManager.xlsMap[Number(kind)] = groupBy(rows, (row) => row.chatContyle);
    EventManager.on('reconnected', ChatManager, ChatManager.onNewsMissed);
    EventManager.on('family_changed', ChatManager, ChatManager.onFamilyChanged);
  }

  static conversationKey(uid: number): string {
    return `${ChatType.PRIVATE}_${uid}`;
  }

  static conversationWith(uid: number): pb.chat_msg_t[] {
    return ChatManager.saveChats.get(ChatManager.conversationKey(uid)) ?? [];
  }

  static nextPageOf(uid: number): number {
    return ChatManager.pages.get(uid) ?? 1;
  }

  /** Adds a message to the cache. When the list is full, this removes the oldest message. */
  static cacheInfos(line: pb.chat_msg_t): void {
    if (!ChatManager.isCache) return;
    const { chatType, sendUid, recvUid } = line;
    const partner = sendUid === LocalInfo.uid ? recvUid : sendUid;
    const key = chatType === ChatType.PRIVATE ? ChatManager.conversationKey(partner) : String(chatType);
    const lines = ChatManager.saveChats.get(key) ?? [];
    if (lines.length >= MAX_MESSAGES) {
      lines.shift();
      if (chatType === ChatType.PRIVATE && ChatManager.pages.has(partner)) ChatManager.pages.set(partner, 2);
    }
    lines.push(line);
    ChatManager.saveChats.add(key, lines);
  }

  /** Deletes the old family's messages when the player changes families. */
  private static onFamilyChanged(): void {
    ChatManager.saveChats.remove(ChatType.FAMILY);
    ChatManager.loadedChannels.delete(ChatType.FAMILY);
  }

  /**
   * Called after a lost connection, because messages may be missing. Removes private conversations from the cache: the
   * chat loads them again page by page, without gaps. The shared channels are loaded again too, but keep their messages
   * until then.
   */
  private static onNewsMissed(): void {
    for (const key of ChatManager.saveChats.getKeys())
      if (key.startsWith(`${ChatType.PRIVATE}_`)) ChatManager.saveChats.remove(key);
    ChatManager.pages.clear();
    ChatManager.loadedChannels.clear();
  }
}
