/** How busy a server is, as the list of servers tells. */
export const ServerStatus = { IDLE: 1, RECOMMENDED: 2, HOT: 3, FULL: 4 } as const;
