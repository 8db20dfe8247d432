import type { SeededRandom } from '#rules/random';
import { distance, type PathFinder, type Place } from './PathFinder';

/** Something to stop at, and for how many seconds one does. */
export interface Sight extends Place {
  stay: readonly [least: number, most: number];
}

/** Map pixels in a second, as clients move the figures of others. */
const SPEED = 840;
/** A figure brakes over the last of its way. */
const BRAKING = 0.4;
/** Nobody keeps exactly to the middle of a road. */
const SWAY = { x: 60, y: 26 };

/** How somebody wanders over a map: from one sight to the next, with a look around here and there, and off again. */
export class Stroll {
  private way: Place[] = [];
  /** Where they are, or what they are on their way to. */
  goal: Place;
  /** Seconds still to spend here. */
  private rest: number;
  private isLeaving = false;

  constructor(
    private readonly roads: PathFinder,
    private readonly random: SeededRandom,
    /** Where they are, or will be in a moment. */
    public at: Place,
    /** How many sights they want to see. */
    private sights: number,
    rest = 0,
  ) {
    this.rest = rest;
    this.goal = at;
  }

  /** They have left the map. */
  get isOver(): boolean {
    return this.isLeaving && this.way.length === 0;
  }

  /** Does what comes next, and gives the seconds that it takes. */
  next(open: () => readonly Sight[]): number {
    const { random } = this;
    if (this.way.length === 0 && this.rest <= 0) this.choose(open());
    const target = this.way.shift();
    if (target) return this.go(this.way.length > 0 ? this.beside(target) : target);
    const pause = random.between(2.5, 7);
    this.rest -= pause;
    if (random.next() < 0.3) this.go(this.beside(this.at));
    return pause;
  }

  /** Leaves off for a while to go somewhere, and gives the seconds until they are there. */
  turnTo(place: Place, rest: number): number {
    this.isLeaving = false;
    this.way = [];
    this.rest = rest;
    this.goal = place;
    return this.roads.isClear(this.at, place) ? this.go(place) : 0;
  }

  /** Most go on to something nearby. */
  private choose(sights: readonly Sight[]): void {
    const { random, roads, at } = this;
    const others = sights
      .filter((sight) => distance(sight, at) > 100)
      .sort((a, b) => distance(a, at) - distance(b, at));
    this.isLeaving = this.sights-- <= 0 || others.length === 0;
    const near = random.next() < 0.75 ? others.slice(0, 4) : others;
    const goal = random.pick<Place & Partial<Sight>>(this.isLeaving ? roads.gates : near);
    this.goal = goal;
    this.way = roads.way(at, goal);
    this.rest = goal.stay ? random.between(...goal.stay) : 0;
  }

  private go(to: Place): number {
    const seconds = distance(this.at, to) / SPEED;
    this.at = to;
    // Some go on before they have come to a stand.
    const isPassing = this.way.length > 0 && this.random.next() < 0.3;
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
