import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** The channels that players can speak in. */
    chatChannel: {
      id: number;
      /** {player level, VIP level}. One of the two is enough to use the channel. */
      open_condition: Pair;
      /** Seconds between two messages. */
      cd: number;
    };
    /** Phrases, faces and speech bubbles for the chat. */
    chatType: {
      chatId: number;
      /** Phrase, face or speech bubble: one of `ComponentType`. */
      chatType: number;
      /** Text of a phrase. Empty for faces and bubbles. */
      chatContent: string;
      /** Name of the group in which the chat screen lists it. */
      chatContyle: string;
      chatName: string;
      /** Number of the picture for male players, 0 for phrases. */
      m_chatPic: number;
      /** Number of the picture for female players, 0 for phrases. */
      f_chatPic: number;
      /** Player level at which it becomes available. */
      chatLevel: number;
      /** Price to unlock it: {currency, amount}. {0, 0} if it is free. */
      chatPrice: Pair;
      /** Lowest pet card with which a player can unlock it, 0 for none. */
      babyLimit: number;
      /** Seconds for which it stays unlocked. `FOR_EVER` if it does not expire. */
      chatTime: number;
    };
  }
}
