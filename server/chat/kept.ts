import type { pb } from '#pb';
import { playerData, playerRecords } from '../core/World';

export type Line = pb.chat_msg_t;

/** What was said in private, the oldest first, by the other one's id. */
export const talksOf = playerRecords<{ lines: Line[]; unread: number }>('talks');

/** What the chat keeps for a player. */
export const chat = playerData('chat', () => ({
  /** Where the player spoke last, and when. */
  spoke: {} as Record<number, number>,
  /** How often in that minute. */
  pace: { minute: 0, lines: 0 },
  bubble: 0,
  /** Phrases and faces that were used lately. */
  recent: {} as Record<number, number[]>,
  /** Unlocked faces and bubbles, and until when; 0 for ever. */
  unlocked: {} as Record<number, number>,
}));
