import type { SeededRandom } from '#rules/random';
import { distance, type PathFinder, type Place } from './PathFinder';

/** A place to stop at, with the range of seconds to stay there. */
export interface Sight extends Place {
  stay: readonly [least: number, most: number];
}

/** Map pixels per second. Clients show other players' figures at this speed. */
const SPEED = 840;
/** Extra seconds for a walk, because figures slow down at its end. */
const BRAKING = 0.4;
/** Maximum random offset from the middle of a road, in map pixels. */
const SWAY = { x: 60, y: 26 };

/**
 * The walk of one simulated player: from sight to sight, with short stops between them, and off the map at the end.
 */
export class Stroll {
  private path: Place[] = [];
  /** Place that the walker is heading for. While resting, the present place. */
  goal: Place;
  /** Seconds left to stay here. */
  private rest: number;
  private isLeaving = false;

  constructor(
    private readonly roads: PathFinder,
    private readonly random: SeededRandom,
    /** Present place. During a step, the end of that step. */
    public at: Place,
    /** Number of sights still to visit. */
    private sights: number,
    rest = 0,
  ) {
    this.rest = rest;
    this.goal = at;
  }

  /** Whether the walker has left the map. */
  get isOver(): boolean {
    return this.isLeaving && this.path.length === 0;
  }

  /** Takes the next step or pause, and returns its length in seconds. */
  next(open: () => readonly Sight[]): number {
    const { random } = this;
    if (this.path.length === 0 && this.rest <= 0) this.choose(open());
    const target = this.path.shift();
    if (target) return this.go(this.path.length > 0 ? this.beside(target) : target);
    const pause = random.between(2.5, 7);
    this.rest -= pause;
    if (random.next() < 0.3) this.go(this.beside(this.at));
    return pause;
  }

  /** Interrupts the walk to go to `place`, and returns the seconds until arrival. */
  turnTo(place: Place, rest: number): number {
    this.isLeaving = false;
    this.path = [];
    this.rest = rest;
    this.goal = place;
    return this.roads.isClear(this.at, place) ? this.go(place) : 0;
  }

  /**
   * Chooses the next goal: usually one of the nearest sights. At the end of the walk, it is a place where a road leaves
   * the map.
   */
  private choose(sights: readonly Sight[]): void {
    const { random, roads, at } = this;
    const others = sights
      .filter((sight) => distance(sight, at) > 100)
      .sort((a, b) => distance(a, at) - distance(b, at));
    this.isLeaving = this.sights-- <= 0 || others.length === 0;
    const near = random.next() < 0.75 ? others.slice(0, 4) : others;
    const goal = random.pick<Place & Partial<Sight>>(this.isLeaving ? roads.gates : near);
    this.goal = goal;
    this.path = roads.findPath(at, goal);
    this.rest = goal.stay ? random.between(...goal.stay) : 0;
  }

  private go(to: Place): number {
    const seconds = distance(this.at, to) / SPEED;
    this.at = to;
    // Sometimes the figure walks on without a pause.
    const isPassing = this.path.length > 0 && this.random.next() < 0.3;
    return isPassing ? Math.max(0.2, seconds - 0.1) : seconds + BRAKING + this.random.between(0.4, 2.8);
  }

  private beside(place: Place): Place {
    const { random, roads, at } = this;
    const near = {
      x: Math.max(0, Math.round(place.x + random.between(-SWAY.x, SWAY.x))),
      y: Math.round(place.y + random.between(-SWAY.y, SWAY.y)),
    };
    return roads.isClear(at, near) ? near : place;
  }
}
