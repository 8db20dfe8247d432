import type { pb } from '#pb';
import { playerData, playerRecords } from '../core/World';

export type Line = pb.chat_msg_t;

/** A player's private conversations, by the other player's id. The oldest message comes first. */
export const conversationsOf = playerRecords<{ lines: Line[]; unread: number }>('talks');

export const chatData = playerData('chat', () => ({
  /** Time of the player's last message, by the client's clock. The key is the channel of that message. */
  spoke: {} as Record<number, number>,
  /** Number of messages that the player sent in `minute`. */
  pace: { minute: 0, lines: 0 },
  /** Keys of the player's latest messages, to recognize those that the client sends again. */
  latest: [] as string[],
  bubble: 0,
  /** Ids of the recently used phrases and faces, by kind. */
  recent: {} as Record<number, number[]>,
  /** Expiry times of unlocked phrases, faces and bubbles, by id; 0 means never. */
  unlocked: {} as Record<number, number>,
}));
