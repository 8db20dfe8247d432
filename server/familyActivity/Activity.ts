import { pb } from '#pb';
import { BaseBuild } from '#rules/family';
import type { Records } from '../core/Records';
import type { World } from '../core/World';
import {
  type Family,
  families,
  familyOf,
  familyRecords,
  levelOfBuilding,
  mapOfFamily,
} from '../family/register';
import type { Item } from '../item';
import { mapOf, playersOn } from '../map';
import { type Round, roundsOn } from './timetable';

/** One family's play of one round. */
export interface Session {
  round: Round;
  /** It may be over before its time. */
  isOver: boolean;
}

/** Something that happens in a session at that second. */
export type Moment<State> = [second: number, happen: (world: World, family: Family, state: State) => void];

interface Course<State> {
  /** How many seconds before its round a session may be opened. */
  lead: number;
  /** It also happens where no player is on the family's map. */
  isEverywhere?: boolean;
  prepare(world: World, family: Family, session: Session): State;
  moments(round: Round): Moment<State>[];
  /** Pays at the end, and tells what each player got. */
  settle?(world: World, family: Family, state: State, next?: Round): Record<number, Item[]>;
}

/** The scheduler looks this far ahead at a time, in seconds. */
const LOOK_AHEAD = 3600;

function at(world: World, second: number, ring: () => void): void {
  // A millisecond more, so that the second has surely begun.
  world.clock.after(Math.max(0, second * 1000 - world.clock.nowMs + 1) / 1000, ring);
}

export function tellMap(world: World, family: Family, message: object): void {
  world.pushTo(playersOn(world, mapOfFamily(family)), message);
}

/**
 * Runs the rounds of one kind of activity for the families whose garden has a level. A family gets a session only when
 * somebody comes to play, so the many families that nobody looks at cost nothing.
 */
export class Activity<State extends Session> {
  private readonly sessions: (world: World) => Records<State>;

  constructor(
    private readonly kind: number,
    name: string,
    private readonly course: Course<State>,
  ) {
    this.sessions = familyRecords<State>(name);
  }

  /** Timers do not outlive the server. */
  start(world: World): void {
    for (const id of this.sessions(world).keys()) this.schedule(world, id);
    this.lookAhead(world, world.clock.now);
  }

  /** The round that runs for the family or comes next today, as clients know it. */
  recordOf(world: World, family: Family): pb.FamilyActivity {
    return new pb.FamilyActivity({ eventId: this.kind, ...this.roundOf(world, family) });
  }

  /** The session that is open, if any. */
  running(world: World, family: Family): State | undefined {
    const state = this.latest(world, family);
    return state?.isOver ? undefined : state;
  }

  /** The same, opened if its time has come. */
  attend(world: World, family: Family): State | undefined {
    const round = this.roundOf(world, family);
    if (!round || world.clock.now < round.startTime - this.course.lead) return undefined;
    return this.running(world, family) ?? this.open(world, family, round);
  }

  open(world: World, family: Family, round: Round): State {
    this.sessions(world).set(family.id, this.course.prepare(world, family, { round, isOver: false }));
    this.schedule(world, family.id);
    return this.sessions(world).get(family.id)!;
  }

  finish(world: World, family: Family, state: State): void {
    state.isOver = true;
    const rewards = this.course.settle?.(world, family, state, this.roundOf(world, family)) ?? {};
    const activity = this.recordOf(world, family);
    for (const player of playersOn(world, mapOfFamily(family))) {
      const items = (rewards[player.uid] ?? []).map((item) => new pb.Item(item));
      world.push(player, new pb.sc_notify_family_activity_finish({ activity, items }));
    }
  }

  /** The last session. One whose time is still to come was opened while the machine's clock went wrong. */
  private latest(world: World, family: Family): State | undefined {
    const state = this.sessions(world).get(family.id);
    return state && state.round.startTime - this.course.lead <= world.clock.now ? state : undefined;
  }

  private roundOf(world: World, family: Family): Round | undefined {
    const { now } = world.clock;
    const state = this.latest(world, family);
    if (state && !state.isOver) return state.round;
    if (levelOfBuilding(family, BaseBuild.GARDEN) === 0) return undefined;
    const passed = Math.max(now, state?.round.endTime ?? 0);
    return roundsOn(this.kind, now).find(({ endTime }) => endTime > passed);
  }

  private schedule(world: World, id: string): void {
    const { round } = this.sessions(world).get(id)!;
    const play = ([second, happen]: Moment<State>) =>
      at(world, second, () => {
        const family = families(world).get(id);
        const state = family && this.running(world, family);
        if (state?.round.startTime === round.startTime) happen(world, family!, state);
      });
    for (const moment of this.course.moments(round)) if (moment[0] >= world.clock.now) play(moment);
    play([round.endTime, (_world, family, state) => this.finish(world, family, state)]);
  }

  /** Each round begins by itself for the families that have a player on their map, or anywhere if need be. */
  private lookAhead(world: World, from: number): void {
    const until = from + LOOK_AHEAD;
    // Unless the machine's clock was put back, that second has come.
    at(world, until, () => this.lookAhead(world, Math.min(until, world.clock.now)));
    const starts = [from, until].flatMap((second) =>
      roundsOn(this.kind, second).map((each) => each.startTime),
    );
    for (const start of new Set(starts))
      if (start >= from && start < until) at(world, start, () => this.attendAll(world));
  }

  private attendAll(world: World): void {
    for (const player of world.playersOnline()) {
      const family = familyOf(world, player);
      const isThere = family && (this.course.isEverywhere || mapOf(world, player) === mapOfFamily(family));
      if (isThere) this.attend(world, family);
    }
  }
}
