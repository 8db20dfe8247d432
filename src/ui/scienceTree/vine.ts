export interface Point {
  x: number;
  y: number;
}

/** Where the vine comes out of the ground. */
export const ROOT: Point = { x: 424, y: 760 };

/** The middle of each node on the screen, and the node that its branch starts from. */
export const VINE = {
  1: { x: 440, y: 622, from: 0 },
  2: { x: 396, y: 456, from: 1 },
  3: { x: 462, y: 300, from: 2 },
  4: { x: 420, y: 158, from: 3 },
  5: { x: 196, y: 610, from: 1 },
  6: { x: 660, y: 560, from: 2 },
  7: { x: 116, y: 420, from: 2 },
  8: { x: 730, y: 384, from: 2 },
  9: { x: 246, y: 296, from: 3 },
  10: { x: 150, y: 160, from: 4 },
  11: { x: 680, y: 168, from: 4 },
} as const;

export type NodeId = keyof typeof VINE;
export const NODE_IDS = Object.keys(VINE).map(Number) as NodeId[];

/** How far the curves and leaves of a branch reach beyond its two ends. */
const LEAF_ROOM = 60;

export const startOf = (id: NodeId): Point => (VINE[id].from === 0 ? ROOT : VINE[VINE[id].from]);

/** The part of the screen that the picture of a node's branch covers. */
export function branchArea(id: NodeId) {
  const [start, end] = [startOf(id), VINE[id]];
  return {
    x: Math.min(start.x, end.x) - LEAF_ROOM,
    y: Math.min(start.y, end.y) - LEAF_ROOM,
    width: Math.abs(start.x - end.x) + 2 * LEAF_ROOM,
    height: Math.abs(start.y - end.y) + 2 * LEAF_ROOM,
  };
}
