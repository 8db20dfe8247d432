/** Offsets that keep a node placed against its parent's edges or centre. */
export interface Edges {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  centerX?: number;
  centerY?: number;
}

/** Whether the offsets say where a node lies from left to right. */
export function placeAcross(edges?: Edges): boolean {
  return edges !== undefined && (edges.left ?? edges.right ?? edges.centerX) !== undefined;
}

export function placeDown(edges?: Edges): boolean {
  return edges !== undefined && (edges.top ?? edges.bottom ?? edges.centerY) !== undefined;
}

/** Where a node's pivot lies so that its shown near edge keeps the offset; a mirrored node hangs the other way. */
export function alongEdge(
  outer: number,
  size: number,
  pivot: number,
  scale: number,
  near?: number,
  far?: number,
  center?: number,
): number | undefined {
  const shown = size * Math.abs(scale);
  const toPivot = scale < 0 ? (size - pivot) * -scale : pivot * scale;
  if (near !== undefined) return near + toPivot;
  if (far !== undefined) return outer - shown - far + toPivot;
  if (center !== undefined) return (outer - shown) / 2 + center + toPivot;
  return undefined;
}
