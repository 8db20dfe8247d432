import { SeededRandom } from '#rules/random';
import { profile } from '../account';
import type { Clock } from '../core/Clock';
import type { Player, World } from '../core/World';
import { isSimulated } from '../family/simulatedFamilies';
import { hasBlocked } from '../friends';
import { enterMap, freePlace, leaveMap, moveOnMap, playersOn, type Visit, visitOf } from '../map';
import { answerTo } from '../neighbourTalk';
import { distance, type Place } from './PathFinder';
import { type Sight, Stroll } from './Stroll';
import type { SharedMap } from './sharedMaps';

interface Walker {
  stroll: Stroll;
  /** Whether the simulated player was on the map before the walk, and so stays there after it. */
  isResident?: boolean;
  /** The map and position to return to after the walk. */
  from?: Readonly<Visit>;
  /** Text to say at the next step. */
  words?: string;
  timer?: ReturnType<Clock['after']>;
}

const FIRST_WALKERS = 3;
const MOST_WALKERS = 4;
/** Range of seconds until the next walker arrives. */
const ARRIVALS = [20, 60] as const;
const SIGHTS_EACH = [2, 5] as const;
/** Distance at which a walker greets a player, in map pixels. */
const GREETING_DISTANCE = 330;
/** Minimum seconds between two greetings of the same player. */
const GREETING_PAUSE = 240;
/** Seconds that a walker rests where another feature has moved it. */
const REST_AFTER_MOVE = 15;
/** Seconds before a player who has just arrived is greeted. */
const GREETING_DELAY = 12;
/**
 * Minimum distance of a walker's destination from players and from the destinations of other walkers, so that their
 * names do not overlap.
 */
const GOAL_DISTANCE = 170;
/** Minimum distance from an arriving player at which walkers start, so that they do not block the view. */
const START_DISTANCE = 220;
/** Distance at which a walker stands beside the player it talks to. */
const TALKING_OFFSET = { x: 115, y: 12 };

const GREETINGS = [
  '你好呀，{}！今天也出来走走？',
  '是{}呀，好巧！这边的风真舒服~',
  '嗨，{}！你今天的打扮真好看。',
  '{}，你也来采东西吗？前面还有不少呢。',
  '咦，{}！有空来我家花园坐坐呀~',
  '{}好呀！我正想找个人说说话呢。',
];

/** Lets simulated players walk about one shared map while a real player is there. */
export class SimulatedCrowd {
  private readonly walkers = new Map<Player, Walker>();
  private readonly random: SeededRandom;
  /** Time and position of each player's last greeting. */
  private readonly greeted = new WeakMap<Player, { at: number; visit?: Readonly<Visit> }>();
  private nextArrival?: ReturnType<Clock['after']>;

  constructor(
    private readonly world: World,
    private readonly map: string,
    private readonly grounds: SharedMap,
  ) {
    this.random = new SeededRandom(map);
  }

  /** Starts some walks if there are none on the map yet. Call this when a player enters the map. */
  playerArrived(player: Player, place: Place): void {
    const { world, map, random, greeted } = this;
    const earliest = world.clock.now + GREETING_DELAY - GREETING_PAUSE;
    greeted.set(player, { at: Math.max(greeted.get(player)?.at ?? 0, earliest) });
    if (this.nextArrival) return;
    for (const resident of playersOn(world, map).filter(isSimulated).slice(0, MOST_WALKERS)) {
      const stroll = this.strollFrom(visitOf(world, resident)!, Number.POSITIVE_INFINITY);
      this.scheduleStep(resident, { stroll, isResident: true });
    }
    const sights = this.grounds
      .sights()
      .filter((sight) => distance(sight, place) > START_DISTANCE)
      .sort((a, b) => distance(a, place) - distance(b, place));
    while (this.walkers.size < FIRST_WALKERS && sights.length > 0) {
      // The first walker starts at the nearest sight, so that the player sees it at once.
      const [sight] = sights.splice(
        this.walkers.size === 0 ? 0 : Math.floor(random.next() * sights.length),
        1,
      );
      this.addWalker(sight, random.between(2, 12));
    }
    this.scheduleArrival();
  }

  /** Sends the walker nearest to the speaker over to answer. */
  answer(speaker: Player, said: string): void {
    const words = answerTo(said, Math.floor(this.random.between(0, 12)));
    const place = visitOf(this.world, speaker)!;
    const [nearest] = [...this.walkers].sort(
      ([, a], [, b]) => distance(a.stroll.at, place) - distance(b.stroll.at, place),
    );
    if (nearest && !hasBlocked(speaker, nearest[0].uid)) this.approach(...nearest, place, words);
  }

  private strollFrom(place: Place, sights: number, rest?: number): Stroll {
    return new Stroll(this.grounds.roads, this.random, { x: place.x, y: place.y }, sights, rest);
  }

  private addWalker(place: Place, rest?: number): void {
    const { world, map, random } = this;
    const guest = this.grounds.guest(random);
    if (!guest) return;
    const stroll = this.strollFrom(place, Math.round(random.between(...SIGHTS_EACH)), rest);
    const from = visitOf(world, guest);
    enterMap(world, guest, map, place);
    this.scheduleStep(guest, { stroll, from });
  }

  private scheduleArrival(): void {
    this.nextArrival = this.world.clock.after(this.random.between(...ARRIVALS), () => {
      if (this.watchers().length === 0) return this.endWalks();
      if (this.walkers.size < MOST_WALKERS) this.addWalker(this.random.pick(this.grounds.roads.gates));
      this.scheduleArrival();
    });
  }

  private scheduleStep(player: Player, walker: Walker, pause = this.random.between(0.5, 3)): void {
    this.walkers.set(player, walker);
    walker.timer = this.world.clock.after(pause, () => this.step(player, walker));
  }

  private step(player: Player, walker: Walker): void {
    const { world, map } = this;
    const { stroll } = walker;
    const watchers = this.watchers();
    if (watchers.length === 0) {
      this.endWalks();
      return;
    }
    const visit = visitOf(world, player);
    if (visit?.map !== map) {
      this.walkers.delete(player);
      return;
    }
    if (distance(visit, stroll.at) > 1) {
      // Another feature, such as fruit picking, has moved this player.
      stroll.at = { x: visit.x, y: visit.y };
      this.scheduleStep(player, walker, stroll.turnTo(stroll.at, REST_AFTER_MOVE));
      return;
    }
    if (walker.words) {
      this.grounds.say(player, walker.words);
      walker.words = undefined;
    } else if (this.greet(player, walker, watchers)) return;
    const before = stroll.at;
    const pause = stroll.next(() => this.freeSights());
    if (stroll.at !== before) moveOnMap(world, player, stroll.at);
    if (stroll.isOver) this.scheduleLeaving(player, walker, pause);
    else this.scheduleStep(player, walker, pause);
  }

  private greet(player: Player, walker: Walker, watchers: readonly Player[]): boolean {
    const { world, greeted } = this;
    const { now } = world.clock;
    const met = watchers.find((each) => {
      const visit = visitOf(world, each)!;
      const last = greeted.get(each);
      return (
        distance(visit, walker.stroll.at) < GREETING_DISTANCE &&
        // Do not greet a player again who has not moved since the last greeting.
        visit !== last?.visit &&
        now - world.clock.zeroIfFuture(last?.at ?? 0) > GREETING_PAUSE &&
        !hasBlocked(each, player.uid)
      );
    });
    if (!met) return false;
    const visit = visitOf(world, met)!;
    greeted.set(met, { at: now, visit });
    const words = this.random.pick(GREETINGS).replace('{}', () => profile(met).nick);
    this.approach(player, walker, visit, words);
    return true;
  }

  /** Walks to a place beside somebody and says `words` there. */
  private approach(player: Player, walker: Walker, { x, y }: Place, words: string): void {
    const { world, random } = this;
    const { stroll } = walker;
    world.clock.cancel(walker.timer);
    walker.words = words;
    const near = stroll.at.x < x ? -TALKING_OFFSET.x : TALKING_OFFSET.x;
    const beside = { x, y: y + TALKING_OFFSET.y };
    const place = freePlace(world, player, this.map, beside, [near, -near, 2 * near, -2 * near]);
    const pause = stroll.turnTo(place, random.between(6, 14));
    moveOnMap(world, player, stroll.at);
    this.scheduleStep(player, walker, pause + random.between(1, 3));
  }

  private scheduleLeaving(player: Player, walker: Walker, pause: number): void {
    walker.timer = this.world.clock.after(pause, () => {
      this.walkers.delete(player);
      this.goBack(player, walker);
    });
  }

  private goBack(player: Player, { isResident, from }: Walker): void {
    if (from) enterMap(this.world, player, from.map, from);
    else if (!isResident) leaveMap(this.world, player);
  }

  /** Ends all walks. Called when no real player is left on the map. */
  private endWalks(): void {
    const { clock } = this.world;
    clock.cancel(this.nextArrival);
    this.nextArrival = undefined;
    for (const [player, walker] of this.walkers) {
      clock.cancel(walker.timer);
      this.goBack(player, walker);
    }
    this.walkers.clear();
  }

  private freeSights(): Sight[] {
    const goals: Place[] = [...this.walkers.values()].map(({ stroll }) => stroll.goal);
    goals.push(...this.watchers().map((player) => visitOf(this.world, player)!));
    return this.grounds
      .sights()
      .filter((sight) => goals.every((goal) => distance(goal, sight) > GOAL_DISTANCE));
  }

  private watchers(): Player[] {
    return playersOn(this.world, this.map).filter((player) => !isSimulated(player));
  }
}
