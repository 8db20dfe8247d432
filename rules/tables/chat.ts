import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** The channels that players can speak in. */
    chatChannel: {
      id: number;
      /** {level, VIP level}: either opens the channel. */
      open_condition: Pair;
      /** Seconds between two messages. */
      cd: number;
    };
    chatType: {
      chatId: number;
      chatType: number;
      chatContent: string;
      chatContyle: string;
      chatName: string;
      m_chatPic: number;
      f_chatPic: number;
      chatLevel: number;
      chatPrice: Pair;
      /** The pet card that it takes. */
      babyLimit: number;
      chatTime: number;
    };
  }
}
