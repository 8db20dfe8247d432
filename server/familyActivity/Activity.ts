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

/** One round of an activity in one family. */
export interface Session {
  round: Round;
  /** Whether the session has ended, which may be before the end of its round. */
  isOver: boolean;
}

/** A scheduled step of a session: its time in Unix seconds, and the function to run then. */
export type ScheduledStep<State> = [
  second: number,
  happen: (world: World, family: Family, state: State) => void,
];

interface ActivityRules<State> {
  /** How many seconds before its round a session can be opened. */
  secondsAhead: number;
  /** If true, a round also starts for families whose online members are not on the family's map. */
  alsoOffMap?: boolean;
  prepare(world: World, family: Family, session: Session): State;
  steps(round: Round): ScheduledStep<State>[];
  /** Gives the rewards at the end of a session. Returns what each player got, by player id. */
  settle?(world: World, family: Family, state: State, next?: Round): Record<number, Item[]>;
}

/** How far ahead the starts of rounds are scheduled, in seconds. */
const SCHEDULED_AHEAD = 3600;

function runAt(world: World, second: number, ring: () => void): void {
  // Adds one millisecond, so that the second has surely begun.
  world.clock.after(Math.max(0, second * 1000 - world.clock.nowMs + 1) / 1000, ring);
}

export function tellMap(world: World, family: Family, message: object): void {
  world.pushTo(playersOn(world, mapOfFamily(family)), message);
}

/**
 * Runs the rounds of one kind of activity, for families with a garden of level 1 or higher. A family gets a session
 * only if a member is online, so that thousands of inactive families cost nothing.
 */
export class Activity<State extends Session> {
  private readonly sessions: (world: World) => Records<State>;

  constructor(
    private readonly kind: number,
    name: string,
    private readonly rules: ActivityRules<State>,
  ) {
    this.sessions = familyRecords<State>(name);
  }

  /** Sets the timers again after a restart of the server. */
  start(world: World): void {
    for (const id of this.sessions(world).keys()) this.scheduleSteps(world, id);
    this.scheduleStarts(world, world.clock.now);
  }

  /** Returns the family's current round, or the next one today, in the format of the protocol. */
  recordOf(world: World, family: Family): pb.FamilyActivity {
    return new pb.FamilyActivity({ eventId: this.kind, ...this.roundOf(world, family) });
  }

  /** Returns the family's open session, if there is one. */
  running(world: World, family: Family): State | undefined {
    const state = this.latest(world, family);
    return state?.isOver ? undefined : state;
  }

  /** Returns the family's open session. Opens one if it is time for a round. */
  openIfDue(world: World, family: Family): State | undefined {
    const round = this.roundOf(world, family);
    if (!round || world.clock.now < round.startTime - this.rules.secondsAhead) return undefined;
    return this.running(world, family) ?? this.open(world, family, round);
  }

  open(world: World, family: Family, round: Round): State {
    this.sessions(world).set(family.id, this.rules.prepare(world, family, { round, isOver: false }));
    this.scheduleSteps(world, family.id);
    return this.sessions(world).get(family.id)!;
  }

  finish(world: World, family: Family, state: State): void {
    state.isOver = true;
    const rewards = this.rules.settle?.(world, family, state, this.roundOf(world, family)) ?? {};
    const activity = this.recordOf(world, family);
    for (const player of playersOn(world, mapOfFamily(family))) {
      const items = (rewards[player.uid] ?? []).map((item) => new pb.Item(item));
      world.push(player, new pb.sc_notify_family_activity_finish({ activity, items }));
    }
  }

  /**
   * Returns the last session. Ignores a session from the future, which was opened while the machine's clock was wrong.
   */
  private latest(world: World, family: Family): State | undefined {
    const state = this.sessions(world).get(family.id);
    return state && state.round.startTime - this.rules.secondsAhead <= world.clock.now ? state : undefined;
  }

  private roundOf(world: World, family: Family): Round | undefined {
    const { now } = world.clock;
    const state = this.latest(world, family);
    if (state && !state.isOver) return state.round;
    if (levelOfBuilding(family, BaseBuild.GARDEN) === 0) return undefined;
    const passed = Math.max(now, state?.round.endTime ?? 0);
    return roundsOn(this.kind, now).find(({ endTime }) => endTime > passed);
  }

  private scheduleSteps(world: World, id: string): void {
    const { round } = this.sessions(world).get(id)!;
    const play = ([second, happen]: ScheduledStep<State>) =>
      runAt(world, second, () => {
        const family = families(world).get(id);
        const state = family && this.running(world, family);
        if (state?.round.startTime === round.startTime) happen(world, family!, state);
      });
    for (const moment of this.rules.steps(round)) if (moment[0] >= world.clock.now) play(moment);
    play([round.endTime, (_world, family, state) => this.finish(world, family, state)]);
  }

  /** Schedules the rounds that start within the next hour, and then calls itself again. */
  private scheduleStarts(world: World, from: number): void {
    const until = from + SCHEDULED_AHEAD;
    // If the machine's clock was set back meanwhile, the next call starts from the current time.
    runAt(world, until, () => this.scheduleStarts(world, Math.min(until, world.clock.now)));
    const starts = [from, until].flatMap((second) =>
      roundsOn(this.kind, second).map((each) => each.startTime),
    );
    for (const start of new Set(starts))
      if (start >= from && start < until) runAt(world, start, () => this.openForOnline(world));
  }

  private openForOnline(world: World): void {
    for (const player of world.playersOnline()) {
      const family = familyOf(world, player);
      const isThere = family && (this.rules.alsoOffMap || mapOf(world, player) === mapOfFamily(family));
      if (isThere) this.openIfDue(world, family);
    }
  }
}
