/** How busy a server is, as shown in the server list. */
export const ServerStatus = { IDLE: 1, RECOMMENDED: 2, HOT: 3, FULL: 4 } as const;

/**
 * Ids of the entries in the server list. All of them lead to the same world. The table `serverName` has their names.
 */
export const ENTRANCES = Array.from({ length: 12 }, (_, index) => 10001 + index);
