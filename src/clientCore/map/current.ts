import type { MapBase } from './MapBase';

/** The map that the player is on. It has its own file, so that the classes of a map need not import `MapManager`. */
export const current: { map?: MapBase } = {};
