/*
 * Holds what the items of the picker share: the test whether a row is open to the player, and the
 * way a face or phrase is handed to the chat screen.
 */
import { ChatModel } from '#clientCore/chat/ChatModel';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { serverTime } from '#core/net/serverClock';
import type * as xls from '#core/xls/xls';
import { FOR_EVER } from '#rules/chat';

export type Component = xls.Row<'chatType'>;

export const Operation = { UNLOCK: 1, USE: 2 } as const;

/**
 * An end of 0 does not run out. Without a current unlock, a row is open if it has no currency,
 * lasts for ever and the player has reached its level.
 */
export function isOpen({ chatId, chatPrice, chatTime, chatLevel }: Component): boolean {
  const end = ChatModel.ins.getUnlockInfo(chatId);
  if (end === 0 || end >= serverTime()) return true;
  return chatPrice.v1 === 0 && chatTime === FOR_EVER && LocalInfo.userLv >= chatLevel;
}

/** Asks the chat screen to send a face or a phrase, which it may refuse. */
export function say(row: Component): void {
  // The id travels as text, because it becomes the content of the message.
  ChatModel.ins.event(ChatModel.SEND_CHAT, [String(row.chatId), row.chatType]);
  ChatModel.ins.event(ChatModel.CACHE_RECENT, [row.chatType, row]);
}

export const cardSkin = (chosen: boolean) => `commonUI/ground_${chosen ? 'mint' : 'cream'}.png`;
