import type { pb } from '#pb';
import { playerData } from '../core/World';

export type Line = pb.chat_msg_t;

/** What the chat keeps for a player. */
export const chat = playerData('chat', () => ({
  /** By the other one's id. */
  talks: {} as Record<number, { lines: Line[]; unread: number }>,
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
