/** The page with the stages of a chapter. */
export const MAP = { width: 700, height: 586 } as const;

/** Three straight runs, joined by a half circle at the right and one at the left. */
const TOP = 196;
const RADIUS = 78;
const [LEFT, RIGHT] = [150, 550];
/** The first run begins, and the last one ends, this far beyond the turns. */
const TAIL = 60;
const RUN = RIGHT - LEFT;
const TURN = Math.PI * RADIUS;

export const ROAD_LENGTH = 3 * RUN + 2 * (TURN + TAIL);

/** The point at that distance along the road, and the road's direction there in degrees. */
export function onRoad(distance: number): { x: number; y: number; heading: number } {
  const along = distance - TAIL;
  const row = Math.min(2, Math.max(0, Math.floor(along / (RUN + TURN))));
  const inRow = along - row * (RUN + TURN);
  const straight = row === 2 ? inRow : Math.min(inRow, RUN);
  const turned = (inRow - straight) / RADIUS;
  const ahead = straight + Math.sin(turned) * RADIUS;
  const degrees = (turned * 180) / Math.PI;
  const y = TOP + RADIUS * (2 * row + 1 - Math.cos(turned));
  return row === 1
    ? { x: RIGHT - ahead, y, heading: 180 - degrees }
    : { x: LEFT + ahead, y, heading: degrees };
}
