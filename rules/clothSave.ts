import type { Row } from './tables';

/** Slots for saved looks, and the rules for their names. */

export type ClothSaveRow = Row<'clothSave'>;

export const LOOK_CONDITION = { ITEM: 1, VIP: 2, LEVEL: 3, STAGE: 4, FRIENDS: 5 } as const;

/** Data of a player that the conditions for slots check. */
export interface Standing {
  level: number;
  vipLevel: number;
  friends: number;
  owns(itemId: number): boolean;
  hasPassed(stageId: number): boolean;
}

export function isSlotOpen({ v1: kind, v2: value }: ClothSaveRow['condition'], player: Standing): boolean {
  switch (kind) {
    case LOOK_CONDITION.ITEM:
      return player.owns(value);
    case LOOK_CONDITION.VIP:
      return player.vipLevel >= value;
    case LOOK_CONDITION.LEVEL:
      return player.level >= value;
    case LOOK_CONDITION.STAGE:
      return player.hasPassed(value);
    case LOOK_CONDITION.FRIENDS:
      return player.friends >= value;
    default:
      return false;
  }
}

const NAME_LENGTH = 6;

/** As much of a name as a look may have, counted in 16-bit units. An emoji is never halved. */
export function cutLookName(name: string): string {
  return name.slice(0, NAME_LENGTH).replace(/[\ud800-\udbff]$/, '');
}
