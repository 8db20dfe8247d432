/** The channels of messages. */
export const ChatType = { WORLD: 1, LOCAL: 2, FAMILY: 3, PRIVATE: 4, SYSTEM: 5 } as const;

/** Kinds of extras in chat messages, besides text. */
export const ComponentType = { QUICK_CHAT: 1, FACE: 2, BUBBLE: 3, RED_PACKAGE: 4 } as const;

/** Value of `chatTime` for extras that do not expire. */
export const FOR_EVER = 99999;

/** The item that a message to the whole world costs. */
export const CHAT_FLOWER = 1511001;

/** The red point of unread private lines. */
export const PRIVATE_UNREAD = 501;
