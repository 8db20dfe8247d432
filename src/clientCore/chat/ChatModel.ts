import { HashMap } from '#core/util/HashMap';
import type * as xls from '#core/xls/xls';
import { EventDispatcher } from '#engine/EventDispatcher';
import { pb } from '#pb';
import { CHAT_FLOWER } from '#rules/chat';
import { ChatManager } from './ChatManager';

/** The player with whom the chat screen was opened. */
export interface Partner {
  uid: number;
  nick: string;
  head: number;
  frame: number;
}

/** State and events that the chat screen, its panels and its cells share while the chat is open. */
export class ChatModel extends EventDispatcher {
  static readonly ins = new ChatModel();
  /** Event: send a phrase or an emoji. Arguments: its id as text, and its kind. */
  static readonly SEND_CHAT = '1';
  /** Event: show these messages. Without an argument, the messages are still loading. */
  static readonly HISTORY_CHAT = '2';
  static readonly REFRESH_PAENL = '3';
  /** Event: the player has used a phrase or an emoji. Arguments: its kind and its table row. */
  static readonly CACHE_RECENT = '4';
  /** Item that each message to the world channel costs. */
  static readonly CHAT_FLOWER_ID = CHAT_FLOWER;

  /** The channel of the open tab. */
  chatType = 0;
  /** Partner of the private conversation that is shown. */
  privateUserID = 0;
  /** Partners of private conversations. Undefined until they have loaded. */
  privateUsers?: HashMap<pb.private_msg_t>;
  /** Ids of recently used phrases, emojis and speech bubbles, by kind. */
  lately: Record<number, number[]> = {};
  /** Id of the player's speech bubble, 0 for the plain one. */
  bubbleID = 0;
  private unlocks: Record<number, number> = {};

  get xlsMap(): Record<number, HashMap<xls.Row<'chatType'>[]>> {
    return ChatManager.xlsMap;
  }

  /** Stores the partners of private conversations. The one with whom the chat was opened comes first. */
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

  /** Time until which a phrase, emoji or speech bubble is unlocked. 0 means for ever, -1 means locked. */
  getUnlockInfo(id: number): number {
    return this.unlocks[id] ?? -1;
  }

  /** Clears the state of the last chat when the next one opens. The bubble and the open tab are kept. */
  dispose(): void {
    this.privateUsers = undefined;
    this.lately = {};
    this.unlocks = {};
  }
}
