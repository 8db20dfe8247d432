export type Point = readonly [x: number, y: number];
export type Oval = readonly [x: number, y: number, halfWidth: number, halfHeight: number];

const STEP = 28;
/** Ovals that are closer than this merge. */
const BLEND = 70;
/** Margin of the grid round the ovals, for lines outside the shore. */
const AROUND = 90;

/** Approximate distance of a point from an oval. It is negative inside the oval. */
function distance([middleX, middleY, halfWidth, halfHeight]: Oval, x: number, y: number): number {
  const [dx, dy] = [x - middleX, y - middleY];
  const slope = Math.hypot(dx / halfWidth ** 2, dy / halfHeight ** 2);
  if (slope === 0) return -Math.min(halfWidth, halfHeight);
  const part = Math.hypot(dx / halfWidth, dy / halfHeight);
  return (part * (part - 1)) / slope;
}

function joined(a: number, b: number): number {
  const near = Math.max(BLEND - Math.abs(a - b), 0) / BLEND;
  return Math.min(a, b) - (near * near * BLEND) / 4;
}

/**
 * Outlines of a lake that consists of several ovals. `lines(0)` is the shore, `lines(20)` runs 20 pixels outside of it.
 */
export class Shore {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  /** Distance from the shore at each point of a grid. */
  private readonly distances: number[][];

  constructor(ovals: readonly Oval[]) {
    this.left = Math.min(...ovals.map(([x, , halfWidth]) => x - halfWidth)) - AROUND;
    this.right = Math.max(...ovals.map(([x, , halfWidth]) => x + halfWidth)) + AROUND;
    this.top = Math.min(...ovals.map(([, y, , halfHeight]) => y - halfHeight)) - AROUND;
    this.bottom = Math.max(...ovals.map(([, y, , halfHeight]) => y + halfHeight)) + AROUND;
    const count = (from: number, to: number) => ({ length: Math.ceil((to - from) / STEP) + 1 });
    this.distances = Array.from(count(this.top, this.bottom), (_, row) =>
      Array.from(count(this.left, this.right), (_, column) => {
        const [x, y] = [this.left + column * STEP, this.top + row * STEP];
        const ripple = Math.sin(x / 62 + y / 95) * 6 + Math.sin(x / 33 - y / 41) * 3;
        return ovals.map((oval) => distance(oval, x, y)).reduce(joined) + ripple;
      }),
    );
  }

  /** Returns closed lines at the given distance from the shore. */
  lines(level: number): Point[][] {
    const next = new Map<string, { to: string; point: Point }>();
    for (let row = 0; row < this.distances.length - 1; row++)
      for (let column = 0; column < this.distances[0].length - 1; column++)
        this.cross(row, column, level, next);
    const lines: Point[][] = [];
    for (const start of next.keys()) {
      const line: Point[] = [];
      for (let edge = start, at = next.get(edge); at; edge = at.to, at = next.get(edge)) {
        line.push(at.point);
        next.delete(edge);
      }
      if (line.length > 2) lines.push(line);
    }
    return lines;
  }

  /** Stores where the line leaves a cell of the grid, by the edge at which it enters. */
  private cross(row: number, column: number, level: number, next: Map<string, { to: string; point: Point }>) {
    const corners = [
      [row, column],
      [row, column + 1],
      [row + 1, column + 1],
      [row + 1, column],
    ];
    const isWater = corners.map(([r, c]) => this.distances[r][c] < level);
    const edges = [0, 1, 2, 3].filter((side) => isWater[side] !== isWater[(side + 1) % 4]);
    const ends = edges.map((side) => {
      // The ends are sorted, so that both cells of an edge give it the same name.
      const [from, to] = [corners[side], corners[(side + 1) % 4]].sort((a, b) => a[0] - b[0] || a[1] - b[1]);
      return { name: `${from} ${to}`, point: this.between(from, to, level), isIn: isWater[side] };
    });
    const exits = ends.filter(({ isIn }) => !isIn);
    for (const [index, { name, point }] of ends.filter(({ isIn }) => isIn).entries())
      next.set(name, { to: exits[index].name, point });
  }

  private between([row, column]: number[], [toRow, toColumn]: number[], level: number): Point {
    const [from, to] = [this.distances[row][column], this.distances[toRow][toColumn]];
    const share = (level - from) / (to - from);
    return [
      Math.round(this.left + (column + (toColumn - column) * share) * STEP),
      Math.round(this.top + (row + (toRow - row) * share) * STEP),
    ];
  }
}

/** A closed curve that bends at each point. */
export function curve(points: readonly Point[]): string {
  const middle = ([x, y]: Point, [toX, toY]: Point) => `${(x + toX) / 2} ${(y + toY) / 2}`;
  const start = middle(points.at(-1)!, points[0]);
  return `M${start} ${points.map((point, i) => `Q${point.join(' ')} ${middle(point, points[(i + 1) % points.length])}`).join(' ')} Z`;
}
