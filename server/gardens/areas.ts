import { FIRST_AREA } from '#rules/map';
import { type Player, playerData } from '../core/World';

const areas = playerData('areas', () => ({ opened: [] as number[] }));

/** The areas of a player's home that were opened, in the order of opening. */
export const openedAreas = (player: Player): number[] => areas(player).opened;

/** All areas of a player's home that can be built on. */
export const usableAreas = (player: Player): number[] => [FIRST_AREA, ...openedAreas(player)];
