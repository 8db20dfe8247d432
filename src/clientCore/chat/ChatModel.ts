import { HashMap } from '#core/util/HashMap';
import type * as xls from '#core/xls/xls';
import { EventDispatcher } from '#engine/EventDispatcher';
import { pb } from '#pb';
import { CHAT_FLOWER } from '#rules/chat';
import { ChatManager } from './ChatManager';

/** With whom the chat was opened. */
export interface Partner {
  uid: number;
  nick: string;
  head: number;
  frame: number;
}

/** What the chat screen, its panels and its cells share while it is open. */
export class ChatModel extends EventDispatcher {
  static readonly ins = new ChatModel();
  /** {content, kind of component} */
  static readonly SEND_CHAT = '1';
  /** The lines to show, or nothing. */
  static readonly HISTORY_CHAT = '2';
  static readonly REFRESH_PAENL = '3';
  /** {kind of component, its row} */
  static readonly CACHE_RECENT = '4';
  /** What a message to the whole world takes. */
  static readonly CHAT_FLOWER_ID = CHAT_FLOWER;

  /** The channel of the open tab. */
  chatType = 0;
  /** Whose private talk is shown. */
  privateUserID = 0;
  /** The partners of private talks; none before they were loaded. */
  privateUsers?: HashMap<pb.private_msg_t>;
  /** The ids that were used lately, by kind of component. */
  lately: Record<number, number[]> = {};
  /** The player's own bubble, 0 for the plain one. */
  bubbleID = 0;
  private unlocks: Record<number, number> = {};

  get xlsMap(): Record<number, HashMap<xls.Row<'chatType'>[]>> {
    return ChatManager.xlsMap;
  }

  /** Whoever the chat was opened with comes first. */
  ansiycUsers(users: readonly pb.private_msg_t[], partner?: Partner): void {
    this.privateUsers = new HashMap();
    if (partner) {
      const { uid: chatUid, nick: sendNick, head: headImage, frame: headFrame } = partner;
      this.privateUsers.add(chatUid, new pb.private_msg_t({ chatUid, sendNick, headImage, headFrame }));
    }
    for (const user of users) this.privateUsers.add(user.chatUid, user);
  }

  cacheRecent(kind: number, id: number): void {
    this.lately[kind] ??= [];
    if (!this.lately[kind].includes(id)) this.lately[kind].push(id);
  }

  addUnlock({ objectId, endTime }: pb.unlockChatItem): void {
    this.unlocks[objectId] = endTime;
  }

  /** Until when a component is unlocked: 0 for ever, -1 when it is not. */
  getUnlockInfo(id: number): number {
    return this.unlocks[id] ?? -1;
  }

  /** The next opening begins anew, with the same bubble and tab. */
  dispose(): void {
    this.privateUsers = undefined;
    this.lately = {};
    this.unlocks = {};
  }
}
