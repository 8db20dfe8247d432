import type { MapBase } from './MapBase';

/** The map that the player is on. It stands by itself so that the classes of a map need not know who changes maps. */
export const current: { map?: MapBase } = {};
