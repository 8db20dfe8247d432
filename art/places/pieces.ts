/** A piece of the ground with the rectangle that it fills, so that a tile draws no more than it shows. */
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
