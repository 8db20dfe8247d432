import type { Known } from '#proto/fields';
import { dayOf } from '#rules/day';
import { Change, type Holder, type Write } from './Change';
import { Clock } from './Clock';
import type { DeedKind } from './deeds';
import { GameError, REFUSED } from './GameError';
import { Records } from './Records';
import { Registry } from './Registry';
import { Sessions } from './Sessions';

/** A player as the world keeps one: what each feature stores stands under a name of its own, see `playerData`. */
export interface Player {
  readonly uid: number;
  readonly data: Readonly<Record<string, unknown>>;
}

/** Something a player did, told once by the handler that did it; tasks and achievements count from here. */
export interface Deed {
  player: Player;
  kind: DeedKind;
  target: number;
  count: number;
}

/** A feature whose start fails hears of nothing any more. */
function addTo<Hearer>(hearers: Hearer[], hearer: Hearer): void {
  hearers.push(hearer);
  Change.onUndo(() => hearers.splice(hearers.lastIndexOf(hearer), 1));
}

const uidOf = (player: Player | number) => (typeof player === 'number' ? player : player.uid);

type Misser = (player: Player, secondsAway: number) => void;

export interface SavedWorld {
  players: Record<string, Holder>;
  shared: Holder;
  records: Record<string, Holder>;
}

/** The names under which features keep data. */
const taken = {
  players: new Registry<string, true>('the data name'),
  shared: new Registry<string, true>('the data name'),
  records: new Registry<string, true>('the data name'),
};
let clash: unknown;

/** Two features that kept data under one name would spoil each other's, so the second one does not load. */
function take(holder: keyof SavedWorld, name: string): void {
  try {
    taken[holder].set(name, true);
  } catch (error) {
    clash = error;
    throw error;
  }
}

const sessions = worldRecords<string>('sessions');

/** The one small world that all players share. */
export class World {
  readonly clock = new Clock((ring) => this.change(ring));
  readonly sessions: Sessions;
  readonly players = new Map<number, Player>();
  readonly shared: Holder;
  /** Whether it is there for developers alone, who may come as anybody. */
  isInternal = false;
  /** Whether orders can be paid at the stand-in cash desk, which takes no money. */
  hasCashDesk = true;
  /** Set by whoever holds the disk. */
  keep: (writes: Write[]) => void = () => {};
  /** Set by whoever holds the connections. */
  deliver: (uids: readonly number[], message: object, subject?: string, news?: number) => void = () => {};
  isOnline: (uid: number) => boolean = () => false;
  /** The ids of all who may hear a message. */
  audience: () => Iterable<number> = () => this.players.keys();
  /** Sends a last message to the player's connections, which then belong to nobody. */
  dismiss: (uid: number, message: object) => void = () => {};
  private readonly records: SavedWorld['records'];
  private readonly witnesses: ((deed: Deed) => void)[] = [];
  private readonly missers: Misser[] = [];
  private readonly greeters: ((player: Player) => void)[] = [];
  private readonly makers: ((world: World, player: Player) => void)[] = [];

  constructor(saved?: SavedWorld) {
    // The one that did not load may be the one whose data is saved.
    if (saved && clash) throw clash;
    const { players, shared, records } = saved ?? { players: {}, shared: {}, records: {} };
    for (const data of Object.values(players)) nameUnknown(Object.keys(data), taken.players);
    nameUnknown(Object.keys(shared), taken.shared);
    nameUnknown(Object.keys(records).map(withoutOwner), taken.records);
    this.shared = shared;
    this.records = records;
    this.sessions = new Sessions(sessions(this));
    for (const [uid, data] of Object.entries(players))
      this.players.set(Number(uid), { uid: Number(uid), data });
  }

  /**
   * Does work that counts whole or not at all: what it changed is stored before anybody is told, and undone when it
   * throws. Requests, timers and services run in one already; a service needs another after each `await`.
   */
  change<Result>(work: () => Result): Result {
    return Change.make(work, this.keep);
  }

  /** Looks at what is kept without changing it, which spares comparing all of it before and after. */
  survey<Result>(look: () => Result): Result {
    return Change.survey(look);
  }

  recordsOf<Value>(kind: string): Records<Value> {
    // Keys may come from outside, and must not find what all objects inherit.
    this.records[kind] ??= Object.create(null);
    return new Records(this.records[kind], ['records', kind]);
  }

  player(uid: number): Player {
    const player = this.players.get(uid);
    if (!player) throw new GameError(REFUSED.NO_SUCH_PLAYER);
    return player;
  }

  /**
   * Gives the player of that id, new with what every feature hands a newcomer if there is none yet. What is
   * known of a newcomer before (sex, name) stands in `data` already when the features see the player.
   */
  playerOrNew(uid: number, data: Record<string, unknown> = {}): Player {
    let player = this.players.get(uid);
    if (!player) {
      player = { uid, data: {} };
      touchPlayer(player, Object.keys(data));
      Object.assign(player.data, data);
      this.players.set(uid, player);
      Change.onUndo(() => this.players.delete(uid));
      for (const make of this.makers) make(this, player);
    }
    return player;
  }

  onNewPlayer(make: (world: World, player: Player) => void): void {
    addTo(this.makers, make);
  }

  /** Sends a message unasked; one who is away does not get it. */
  push(player: Player | number, message: object): void {
    this.deliver([uidOf(player)], message);
  }

  /**
   * The same to many, which costs far less than telling one after another. Of what comes close together on one subject,
   * they may hear only the last. A message may hold much news.
   */
  pushTo(
    players: readonly (Player | number)[],
    message: object,
    except?: Player,
    subject?: string,
    news = 1,
  ): void {
    const hearers = players.filter((player) => player !== except);
    this.deliver(hearers.map(uidOf), message, subject, news);
  }

  /** The same to all who are here. */
  pushAll(message: object): void {
    const here = [...this.audience()].filter((uid) => this.players.has(uid));
    this.deliver(here, message);
  }

  /** All who are in the game now. */
  playersOnline(): Player[] {
    return [...this.audience()].filter(this.isOnline).flatMap((uid) => this.players.get(uid) ?? []);
  }

  /**
   * Does something for each of them, one after the other, so that requests get their turn in between. The subject is a
   * name for it: where it could not be stored, the next time takes the place of what waits.
   */
  forEachOnline(subject: string, work: (player: Player) => void): void {
    for (const player of this.playersOnline())
      this.clock.after(0, () => work(player), `${subject} of ${player.uid}`);
  }

  /** Whoever has lost the last connection is gone until the next one, and may have been away before. */
  left(uid: number, secondsAway = 0): void {
    const player = this.players.get(uid);
    if (player) for (const miss of this.missers) miss(player, secondsAway);
  }

  onLeft(miss: Misser): void {
    addTo(this.missers, miss);
  }

  /** The player has come by a new page, which shows nothing of what went on in the last one. */
  arrived(player: Player): void {
    for (const greet of this.greeters) greet(player);
  }

  onArrival(greet: (player: Player) => void): void {
    addTo(this.greeters, greet);
  }

  did(player: Player, kind: DeedKind, target = 0, count = 1): void {
    for (const witness of this.witnesses) witness({ player, kind, target, count });
  }

  onDeed(witness: (deed: Deed) => void): void {
    addTo(this.witnesses, witness);
  }

  toSave(): SavedWorld {
    return {
      players: Object.fromEntries([...this.players].map(([uid, player]) => [uid, player.data])),
      shared: this.shared,
      records: this.records,
    };
  }
}

interface PlayerData<Data> {
  (player: Player): Data;
  /** Only to be looked at, which spares comparing all of it before and after the change. */
  survey(player: Player): Readonly<Data>;
}

/**
 * What a feature keeps for each player, made when first asked for. It is saved as JSON:
 * `const bag = playerData('bag', () => ({ items: {} }))`, then `bag(player).items`.
 */
export function playerData<Data extends object>(
  name: string,
  make: (player: Player) => Data,
): PlayerData<Data> {
  take('players', name);
  const reach = (player: Player) => {
    touchPlayer(player, [name]);
    return completed(player.data, name, () => make(player));
  };
  const survey = (player: Player) => {
    const known = player.data[name] as Data;
    return complete.has(known) ? known : reach(player);
  };
  const access = (player: Player) => (Change.isSurveying ? survey(player) : reach(player));
  return Object.assign(access, { survey });
}

/** Whoever writes to `player.data` itself says so first, or it is not stored. */
export function touchPlayer({ uid, data }: Player, names: readonly string[]): void {
  for (const name of names) Change.touch(data, ['players', String(uid)], name);
}

interface DailyData<Data> {
  (world: World, player: Player): Data;
  /** Only to be looked at: a new day is not written down for that. */
  survey(world: World, player: Player): Readonly<Data>;
}

/** The same for what counts on one day only: the next day finds it new. */
export function dailyData<Data extends object>(name: string, make: () => Data): DailyData<Data> {
  const kept = playerData(name, () => ({ day: 0, ...make() }));
  const reach = (world: World, player: Player) => {
    const data = kept(player);
    const day = dayOf(world.clock.now);
    return data.day === day ? data : Object.assign(data, make(), { day });
  };
  const survey = (world: World, player: Player) => {
    const data = kept.survey(player);
    return data.day === dayOf(world.clock.now) ? data : make();
  };
  return Object.assign(reach, { survey });
}

/**
 * Turns a player's data to another month or fortnight, which finds it new. That before is kept: the machine's clock may
 * only have gone wrong, and is put right.
 */
export function turnTo<
  Name extends string,
  Data extends Record<Name, number> & { before: object | null },
  Given extends Partial<Data>,
>(data: Data, name: Name, period: number, make: (() => Given) & (() => Known<Given, Data>)): Data {
  if (data[name] === period) return data;
  const { before, ...present } = data;
  const isBack = (before as Data | null)?.[name] === period;
  return Object.assign(data, isBack ? before : { ...make(), [name]: period }, { before: present });
}

/** The same for what all players share. It is stored whole, so it must stay small however the world grows. */
export function worldData<Data extends object>(name: string, make: () => Data): (world: World) => Data {
  take('shared', name);
  return (world) => {
    Change.touch(world.shared, ['shared'], name);
    return completed(world.shared, name, make);
  };
}

/** What all share and there may be ever more of: `const parties = worldRecords<Party>('parties')`. */
export function worldRecords<Value>(kind: string): (world: World) => Records<Value> {
  take('records', kind);
  return (world) => world.recordsOf(kind);
}

/** What a player has of each of many others, such as friends: however many there are, one costs no more. */
export function playerRecords<Value>(kind: string): (world: World, player: Player) => Records<Value> {
  take('records', `${kind} of`);
  return (world, { uid }) => world.recordsOf(`${kind} of ${uid}`);
}

const withoutOwner = (kind: string) => kind.replace(/(?<= of) \d+$/, '');

/** In earlier versions they stood together in a field of what the player has. */
export function splitUp(
  world: World,
  name: string,
  field: string,
  records: ReturnType<typeof playerRecords>,
) {
  for (const player of world.players.values()) {
    const old = (player.data[name] as Holder | undefined)?.[field];
    if (!old) continue;
    touchPlayer(player, [name]);
    for (const [key, value] of Object.entries(old)) records(world, player).set(key, value);
    delete (player.data[name] as Holder)[field];
  }
}

const complete = new WeakSet<object>();
const unknown = new Set<string>();

/** A world saved by an earlier version, or a test, may lack some of the fields: they are made then. */
function completed<Data extends object>(
  stored: Record<string, unknown>,
  name: string,
  make: () => Data,
): Data {
  const known = stored[name] as Data | undefined;
  if (known && complete.has(known)) return known;
  const made = make();
  const data = Object.assign(known ?? {}, { ...made, ...known }) as Data;
  nameUnknown(Object.keys(data), new Set(Object.keys(made)), `${name}.`);
  complete.add(data);
  stored[name] = data;
  return data;
}

/** What something that was renamed has held would else be lost in saved worlds without a word. */
function nameUnknown(names: string[], known: { has(name: string): boolean }, holder = ''): void {
  for (const name of names) {
    const place = holder + name;
    const isId = Number(name) >= 0;
    if (isId || known.has(name) || unknown.has(place)) continue;
    unknown.add(place);
    console.warn(`This world keeps '${place}', which no feature knows any more. Was it renamed?`);
  }
}
