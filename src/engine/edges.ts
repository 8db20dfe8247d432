/** Distances of a node to the edges or the center of its parent. */
export interface Edges {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  centerX?: number;
  centerY?: number;
}

/** Whether the distances determine the horizontal position of a node. */
export function hasHorizontalEdge(edges?: Edges): boolean {
  return edges !== undefined && (edges.left ?? edges.right ?? edges.centerX) !== undefined;
}

export function hasVerticalEdge(edges?: Edges): boolean {
  return edges !== undefined && (edges.top ?? edges.bottom ?? edges.centerY) !== undefined;
}

/**
 * Returns the position of a node's pivot along one axis. `near`, `far` and `center` are its distances to the parent's
 * left or top edge, right or bottom edge, and center. A mirrored node has a negative `scale`.
 */
export function positionByEdges(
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
