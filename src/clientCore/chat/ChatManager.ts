import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { ChatType } from '#rules/chat';

export { ChatType } from '#rules/chat';

type Component = xls.Row<'chatType'>;

const KEPT = 50;

/** Keeps what was said lately, whether the chat is open or not. */
export class ChatManager {
  static isCache = true;
  /** The oldest first, by channel; private talks by `keyOfTalk`. Readers share the lists. */
  static readonly saveChats = new HashMap<pb.chat_msg_t[]>();
  /** The page to ask for next, by partner. All lines of the pages before it are kept. */
  static readonly pages = new Map<number, number>();
  /** Shared channels in which others may have spoken unheard. */
  static readonly outdated = new Set<string>();
  /** Phrases (1), faces (2) and bubbles (3) by the name of their sub-tab. */
  static xlsMap: Record<number, HashMap<Component[]>> = {};

  /** The table `chatType` must be loaded. */
  static setup(): void {
    ChatManager.xlsMap = {};
    for (const [kind, rows] of groupBy(xls.get('chatType').getValues(), (row) => row.chatType).toArray())
      ChatManager.xlsMap[Number(kind)] = groupBy(rows, (row) => row.chatContyle);
    EventManager.on('news_missed', ChatManager, ChatManager.onNewsMissed);
    EventManager.on('family_changed', ChatManager, ChatManager.onFamilyChanged);
  }

  static keyOfTalk(uid: number): string {
    return `${ChatType.PRIVATE}_${uid}`;
  }

  static talkWith(uid: number): pb.chat_msg_t[] {
    return ChatManager.saveChats.get(ChatManager.keyOfTalk(uid)) ?? [];
  }

  static nextPageOf(uid: number): number {
    return ChatManager.pages.get(uid) ?? 1;
  }

  /** Once there are enough, each new line pushes out the oldest. */
  static cacheInfos(line: pb.chat_msg_t): void {
    if (!ChatManager.isCache) return;
    const { chatType, sendUid, recvUid } = line;
    const partner = sendUid === LocalInfo.uid ? recvUid : sendUid;
    const key = chatType === ChatType.PRIVATE ? ChatManager.keyOfTalk(partner) : String(chatType);
    const lines = ChatManager.saveChats.get(key) ?? [];
    // Members greet whoever comes, and what the family did and said before is to be read all the same.
    if (lines.length === 0 && chatType === ChatType.FAMILY) ChatManager.outdated.add(key);
    if (lines.length >= KEPT) {
      lines.shift();
      if (chatType === ChatType.PRIVATE && ChatManager.pages.has(partner)) ChatManager.pages.set(partner, 2);
    }
    lines.push(line);
    ChatManager.saveChats.add(key, lines);
  }

  /** What one family says is nothing to another. */
  private static onFamilyChanged(): void {
    ChatManager.saveChats.remove(ChatType.FAMILY);
  }

  /** Private talks come anew, page by page, so that none has a gap. */
  private static onNewsMissed(): void {
    for (const key of ChatManager.saveChats.getKeys()) {
      if (key.startsWith(`${ChatType.PRIVATE}_`)) ChatManager.saveChats.remove(key);
      else ChatManager.outdated.add(key);
    }
    ChatManager.pages.clear();
  }
}
