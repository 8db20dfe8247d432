import { FEET, groundOf, type MapLayout, WATER } from '#rules/mapGround';

/** Position of the middle of a figure in map pixels. Messages contain the same position. */
export interface Place {
  readonly x: number;
  readonly y: number;
}

interface Crossing extends Place {
  readonly links: Crossing[];
}

/** Width of the shore around ponds, in map pixels. Figures do not walk on it. */
const SHORE = 45;
/** Height of the bushes below the horizon, in map pixels. */
const HEDGE = 30;
/** Distance between the points that `isClear` checks. */
const STEP = 25;
/** Up to this distance, figures leave the roads and walk straight over the grass. */
const SHORTCUT = 450;

export const distance = (a: Place, b: Place) => Math.hypot(a.x - b.x, a.y - b.y);

type Oval = MapLayout['areas'][number]['ovals'][number];

/** Whether a point is in the pond or on its shore. */
const isIn = ([middleX, middleY, halfWidth, halfHeight]: Oval, x: number, y: number) =>
  ((x - middleX) / (halfWidth + SHORE)) ** 2 + ((y - middleY) / (halfHeight + SHORE)) ** 2 <= 1;

/** Finds paths over a map that avoid water. */
export class PathFinder {
  private readonly crossings: readonly Crossing[];
  /** Places where roads leave the map. Figures there are out of view, or almost. */
  readonly gates: readonly Place[];
  private readonly ponds: readonly Oval[];
  /** Upper edge of the ground that figures can walk on. */
  private readonly top: number;
  private readonly reachable = new Map<string, boolean>();

  constructor({ size: [width, height], horizon, areas, paths }: MapLayout) {
    this.ponds = areas.filter(({ code }) => groundOf(code) === WATER).flatMap(({ ovals }) => ovals);
    this.top = horizon + HEDGE;
    const known = new Map<string, Crossing>();
    const gates = new Set<Crossing>();
    for (const path of paths) {
      let last: Crossing | undefined;
      // Skip the parts of roads that go on behind the hills.
      for (const [x, ground] of path.filter(([, y]) => y > this.top)) {
        const isBelow = ground > height;
        const place = { x: Math.max(x, 0), y: isBelow ? ground + FEET / 2 : ground - FEET };
        const crossing = known.get(`${x} ${ground}`) ?? { ...place, links: [] };
        known.set(`${x} ${ground}`, crossing);
        if (isBelow || x < 0 || x > width) gates.add(crossing);
        last?.links.push(crossing);
        if (last) crossing.links.push(last);
        last = crossing;
      }
    }
    this.crossings = [...known.values()];
    this.gates = [...gates];
  }

  /** Whether the straight line between the places avoids water. */
  isClear(from: Place, to: Place): boolean {
    const steps = Math.ceil(distance(from, to) / STEP);
    for (let step = 0; step <= steps; step++) {
      const share = steps && step / steps;
      if (!this.isDry(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share + FEET))
        return false;
    }
    return true;
  }

  /**
   * Whether a road leads to the place. The result is cached, because the same few places are checked at each step.
   */
  canReach(place: Place): boolean {
    const key = `${place.x} ${place.y}`;
    let known = this.reachable.get(key);
    if (known === undefined) {
      known = this.nearestTo(place) !== undefined;
      this.reachable.set(key, known);
    }
    return known;
  }

  /** Returns the places to pass on the way, including `to`, or an empty list if no way leads there. */
  findPath(from: Place, to: Place): Place[] {
    if (distance(from, to) < SHORTCUT && this.isClear(from, to)) return [to];
    const [start, end] = [this.nearestTo(from), this.nearestTo(to)];
    if (!start || !end) return [];
    // Breadth-first search from the end. `next` maps each crossing to the one after it on the way.
    const next = new Map<Crossing, Crossing | undefined>([[end, undefined]]);
    for (const [crossing] of next)
      for (const other of crossing.links) if (!next.has(other)) next.set(other, crossing);
    const way: Place[] = [];
    for (let at: Crossing | undefined = start; at; at = next.get(at)) way.push(at);
    return [...way, to];
  }

  private nearestTo(place: Place): Crossing | undefined {
    return this.crossings
      .toSorted((a, b) => distance(a, place) - distance(b, place))
      .find((crossing) => this.isClear(crossing, place));
  }

  private isDry(x: number, y: number): boolean {
    return y > this.top && !this.ponds.some((pond) => isIn(pond, x, y));
  }
}
