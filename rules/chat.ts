/** Chat channels, by their numbers in messages and in the table `chatChannel`. */
export const ChatType = { WORLD: 1, LOCAL: 2, FAMILY: 3, PRIVATE: 4, SYSTEM: 5 } as const;

/** Kinds of extras for chat messages, such as faces. The column `chatType` of the table `chatType` contains them. */
export const ComponentType = { QUICK_CHAT: 1, FACE: 2, BUBBLE: 3, RED_PACKAGE: 4 } as const;

/** Value of `chatTime` for extras that do not expire. */
export const FOR_EVER = 99999;

/** Id of the item that a message in the world channel costs. */
export const CHAT_FLOWER = 1511001;

/** Id of the red point for unread private messages. */
export const PRIVATE_UNREAD = 501;
