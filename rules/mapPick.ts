/** Width and height of an item that players pick on a world map, in map pixels. */
export const PICK_ITEM_SIZE = 128;
/** Distance between the player and the item during a pick, in map pixels. */
const GAP = 30;

/**
 * Returns where a player stands to pick an item: to its left if the player comes from there, otherwise to its right.
 * `corner` is the item's top left corner, and `fromX` the player's position before.
 */
export function placeToPick(corner: { x: number; y: number }, fromX = 0): { x: number; y: number } {
  const x = corner.x > fromX ? corner.x - GAP : corner.x + PICK_ITEM_SIZE + GAP;
  return { x, y: corner.y + PICK_ITEM_SIZE / 2 };
}
