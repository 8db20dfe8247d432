import type { Row } from './tables';

/** Slots for saved looks (outfits), and the rules for their names. */

export type ClothSaveRow = Row<'clothSave'>;

/** Kinds of conditions that open a slot. */
export const LOOK_CONDITION = { ITEM: 1, VIP: 2, LEVEL: 3, STAGE: 4, FRIENDS: 5 } as const;

/** Data of a player that is needed to check these conditions. */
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

/** Shortens a name to the maximum length for a look, in 16-bit units. Never cuts an emoji in half. */
export function cutLookName(name: string): string {
  return name.slice(0, NAME_LENGTH).replace(/[\ud800-\udbff]$/, '');
}
