/** A piece of the ground, with the rectangle round it. A tile draws only the pieces whose rectangle it touches. */
export interface Piece {
  left: number;
  top: number;
  right: number;
  bottom: number;
  body: string;
}

/** A piece round a point, with its size to each side. */
export const around = (x: number, y: number, halfWidth: number, halfHeight: number, body: string): Piece => ({
  left: x - halfWidth,
  top: y - halfHeight,
  right: x + halfWidth,
  bottom: y + halfHeight,
  body,
});
