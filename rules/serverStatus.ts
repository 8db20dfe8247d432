/** How busy a server is, as shown in the server list. */
export const ServerStatus = { IDLE: 1, RECOMMENDED: 2, HOT: 3, FULL: 4 } as const;

/** The ways into the one world. The client's table has a name for each. */
export const ENTRANCES = Array.from({ length: 12 }, (_, index) => 10001 + index);
