import type { Known } from '#proto/fields';
import { dayOf } from '#rules/day';
import type { ActionKind } from './actions';
import { Clock } from './Clock';
import { GameError, REFUSED } from './GameError';
import { Records } from './Records';
import { Registry } from './Registry';
import { Sessions } from './Sessions';
import { type Holder, Transaction, type Write } from './Transaction';

/** A player and their saved data. Each feature has its own entry in it, see `playerData`. */
export interface Player {
  readonly uid: number;
  readonly data: Readonly<Record<string, unknown>>;
}

/** Something that a player did. Handlers report it with `World.emitAction`. Tasks and achievements count it. */
export interface PlayerAction {
  player: Player;
  kind: ActionKind;
  target: number;
  count: number;
}

/** Adds a listener, and removes it again if the start of its feature fails. */
function addTo<Listener>(listeners: Listener[], listener: Listener): void {
  listeners.push(listener);
  Transaction.onRollback(() => listeners.splice(listeners.lastIndexOf(listener), 1));
}

const uidOf = (player: Player | number) => (typeof player === 'number' ? player : player.uid);

type LeaveListener = (player: Player, secondsAway: number) => void;

export interface SavedWorld {
  players: Record<string, Holder>;
  shared: Holder;
  records: Record<string, Holder>;
}

/** The names under which features save data. */
const dataNames = {
  players: new Registry<string, true>('the data name'),
  shared: new Registry<string, true>('the data name'),
  records: new Registry<string, true>('the data name'),
};
let nameConflict: unknown;

/**
 * Reserves a name for saved data. Two features with the same name would overwrite each other's data, so the second one
 * does not load.
 */
function registerName(holder: keyof SavedWorld, name: string): void {
  try {
    dataNames[holder].set(name, true);
  } catch (error) {
    nameConflict = error;
    throw error;
  }
}

const sessions = worldRecords<string>('sessions');

/** The state of the running game: players, shared data, clock and login sessions. */
export class World {
  readonly clock = new Clock((ring) => this.runTransaction(ring));
  readonly sessions: Sessions;
  readonly players = new Map<number, Player>();
  readonly shared: Holder;
  /** Whether this is a developers' server, on which anybody can log in as any player. */
  isInternal = false;
  /** Whether orders can be paid on the simulated payment page, which takes no money. */
  hasCashDesk = true;
  /** Writes the changes of a transaction to the disk. Set by `GameServer`. */
  save: (writes: Write[]) => void = () => {};
  /** Sends a push message to players. `GameServer` sets this function and the next three. */
  sendMessage: (uids: readonly number[], message: object, subject?: string, noticeCount?: number) => void =
    () => {};
  isOnline: (uid: number) => boolean = () => false;
  /** Returns the ids of all connected players. Without a `GameServer`, as in tests, these are all players. */
  connectedUids: () => Iterable<number> = () => this.players.keys();
  /** Logs a player out and sends them a last message. Their connection stays open. */
  kick: (uid: number, message: object) => void = () => {};
  private readonly records: SavedWorld['records'];
  private readonly actionListeners: ((action: PlayerAction) => void)[] = [];
  private readonly leaveListeners: LeaveListener[] = [];
  private readonly arrivalListeners: ((player: Player) => void)[] = [];
  private readonly newPlayerListeners: ((world: World, player: Player) => void)[] = [];

  constructor(saved?: SavedWorld) {
    // After a name conflict, the saved data may belong to the feature that did not load.
    if (saved && nameConflict) throw nameConflict;
    const { players, shared, records } = saved ?? { players: {}, shared: {}, records: {} };
    for (const data of Object.values(players)) warnOfUnknown(Object.keys(data), dataNames.players);
    warnOfUnknown(Object.keys(shared), dataNames.shared);
    warnOfUnknown(Object.keys(records).map(withoutOwner), dataNames.records);
    this.shared = shared;
    this.records = records;
    this.sessions = new Sessions(sessions(this));
    for (const [uid, data] of Object.entries(players))
      this.players.set(Number(uid), { uid: Number(uid), data });
  }

  /**
   * Runs `work` as a transaction: if it throws, all of its changes are undone. Messages are sent only after the changes
   * are saved. Requests, timers and HTTP services already run in one; a service needs a new one after each `await`.
   */
  runTransaction<Result>(work: () => Result): Result {
    return Transaction.run(work, this.save);
  }

  /** Reads data without change tracking, which is far cheaper. Changes made in `work` are not saved. */
  readOnly<Result>(work: () => Result): Result {
    return Transaction.readOnly(work);
  }

  recordsOf<Value>(kind: string): Records<Value> {
    // Keys may come from clients, and must not match inherited properties such as `constructor`.
    this.records[kind] ??= Object.create(null);
    return new Records(this.records[kind], ['records', kind]);
  }

  player(uid: number): Player {
    const player = this.players.get(uid);
    if (!player) throw new GameError(REFUSED.NO_SUCH_PLAYER);
    return player;
  }

  /**
   * Returns the player. If there is none yet, creates one, which every feature then sets up. `data` is the initial data
   * of a new player, such as sex and name.
   */
  playerOrNew(uid: number, data: Record<string, unknown> = {}): Player {
    let player = this.players.get(uid);
    if (!player) {
      player = { uid, data: {} };
      trackPlayerData(player, Object.keys(data));
      Object.assign(player.data, data);
      this.players.set(uid, player);
      Transaction.onRollback(() => this.players.delete(uid));
      for (const listener of this.newPlayerListeners) listener(this, player);
    }
    return player;
  }

  onNewPlayer(listener: (world: World, player: Player) => void): void {
    addTo(this.newPlayerListeners, listener);
  }

  /** Sends a push message to a player. Players who are offline do not get it. */
  push(player: Player | number, message: object): void {
    this.sendMessage([uidOf(player)], message);
  }

  /**
   * Sends one message to many players, which is far cheaper than one by one. If several messages with one `subject`
   * follow quickly, only the last may be sent. For the rate limit, the message counts as `noticeCount` notices.
   */
  pushTo(
    players: readonly (Player | number)[],
    message: object,
    except?: Player,
    subject?: string,
    noticeCount = 1,
  ): void {
    const recipients = players.filter((player) => player !== except);
    this.sendMessage(recipients.map(uidOf), message, subject, noticeCount);
  }

  /** Sends a message to all players who are online. */
  pushAll(message: object): void {
    const online = [...this.connectedUids()].filter((uid) => this.players.has(uid));
    this.sendMessage(online, message);
  }

  playersOnline(): Player[] {
    return [...this.connectedUids()].filter(this.isOnline).flatMap((uid) => this.players.get(uid) ?? []);
  }

  /**
   * Runs `work` for each player online, in separate timers, so that requests are answered in between. If the changes
   * cannot be saved, `work` is retried, unless a later call with the same `subject` replaces it.
   */
  forEachOnline(subject: string, work: (player: Player) => void): void {
    for (const player of this.playersOnline())
      this.clock.after(0, () => work(player), `${subject} of ${player.uid}`);
  }

  /**
   * Calls the `onLeft` listeners when a player has gone offline, or enters again while the earlier connection still
   * seems open. `secondsAway` is how long the client had already been silent.
   */
  playerLeft(uid: number, secondsAway = 0): void {
    const player = this.players.get(uid);
    if (player) for (const listener of this.leaveListeners) listener(player, secondsAway);
  }

  onLeft(listener: LeaveListener): void {
    addTo(this.leaveListeners, listener);
  }

  /** Calls the `onArrival` listeners when a player enters from a newly loaded page, which has no state yet. */
  playerArrived(player: Player): void {
    for (const listener of this.arrivalListeners) listener(player);
  }

  onArrival(listener: (player: Player) => void): void {
    addTo(this.arrivalListeners, listener);
  }

  emitAction(player: Player, kind: ActionKind, target = 0, count = 1): void {
    for (const listener of this.actionListeners) listener({ player, kind, target, count });
  }

  onPlayerAction(listener: (action: PlayerAction) => void): void {
    addTo(this.actionListeners, listener);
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
  /** Read-only access without change tracking, which is far cheaper. */
  readOnly(player: Player): Readonly<Data>;
}

/**
 * Defines data that a feature saves for each player, as JSON. `make` creates it at the first access:
 * `const bag = playerData('bag', () => ({ items: {} }))`, then `bag(player).items`.
 */
export function playerData<Data extends object>(
  name: string,
  make: (player: Player) => Data,
): PlayerData<Data> {
  registerName('players', name);
  const tracked = (player: Player) => {
    trackPlayerData(player, [name]);
    return withDefaults(player.data, name, () => make(player));
  };
  const readOnly = (player: Player) => {
    const known = player.data[name] as Data;
    return checked.has(known) ? known : tracked(player);
  };
  const access = (player: Player) => (Transaction.isReadOnly ? readOnly(player) : tracked(player));
  return Object.assign(access, { readOnly });
}

/** Must be called before writing to `player.data` directly. Otherwise the change is not saved. */
export function trackPlayerData({ uid, data }: Player, names: readonly string[]): void {
  for (const name of names) Transaction.track(data, ['players', String(uid)], name);
}

interface DailyData<Data> {
  (world: World, player: Player): Data;
  /** Read-only access. On a new day it returns new data, but does not save the reset. */
  readOnly(world: World, player: Player): Readonly<Data>;
}

/** Like `playerData`, but reset every day. */
export function dailyData<Data extends object>(name: string, make: () => Data): DailyData<Data> {
  const getData = playerData(name, () => ({ day: 0, ...make() }));
  const access = (world: World, player: Player) => {
    const data = getData(player);
    const day = dayOf(world.clock.now);
    return data.day === day ? data : Object.assign(data, make(), { day });
  };
  const readOnly = (world: World, player: Player) => {
    const data = getData.readOnly(player);
    return data.day === dayOf(world.clock.now) ? data : make();
  };
  return Object.assign(access, { readOnly });
}

/**
 * Resets data at the start of a new period, such as a month. The last period's data is kept, in case the machine's
 * clock was wrong and is corrected.
 */
export function resetEachPeriod<
  Name extends string,
  Data extends Record<Name, number> & { before: object | null },
  Given extends Partial<Data>,
>(data: Data, name: Name, period: number, make: (() => Given) & (() => Known<Given, Data>)): Data {
  if (data[name] === period) return data;
  const { before, ...present } = data;
  const isLastPeriod = (before as Data | null)?.[name] === period;
  return Object.assign(data, isLastPeriod ? before : { ...make(), [name]: period }, { before: present });
}

/** Like `playerData`, for data that all players share. Each change saves all of it, so it must stay small. */
export function worldData<Data extends object>(name: string, make: () => Data): (world: World) => Data {
  registerName('shared', name);
  return (world) => {
    Transaction.track(world.shared, ['shared'], name);
    return withDefaults(world.shared, name, make);
  };
}

/**
 * Like `worldData`, for data that grows: each record is saved separately.
 * `const parties = worldRecords<Party>('parties')`, then `parties(world).get(id)`.
 */
export function worldRecords<Value>(kind: string): (world: World) => Records<Value> {
  registerName('records', kind);
  return (world) => world.recordsOf(kind);
}

/** Like `worldRecords`, but each player has separate records, for example one record for each friend. */
export function playerRecords<Value>(kind: string): (world: World, player: Player) => Records<Value> {
  registerName('records', `${kind} of`);
  return (world, { uid }) => world.recordsOf(`${kind} of ${uid}`);
}

const withoutOwner = (kind: string) => kind.replace(/(?<= of) \d+$/, '');

/** Migration: moves data into `records` that earlier versions saved in one field of the player's data. */
export function moveToRecords(
  world: World,
  name: string,
  field: string,
  records: ReturnType<typeof playerRecords>,
) {
  for (const player of world.players.values()) {
    const old = (player.data[name] as Holder | undefined)?.[field];
    if (!old) continue;
    trackPlayerData(player, [name]);
    for (const [key, value] of Object.entries(old)) records(world, player).set(key, value);
    delete (player.data[name] as Holder)[field];
  }
}

const checked = new WeakSet<object>();
const warnedOf = new Set<string>();

/** Returns the saved data, after adding missing fields. Data of earlier versions and of tests may lack some. */
function withDefaults<Data extends object>(
  stored: Record<string, unknown>,
  name: string,
  make: () => Data,
): Data {
  const known = stored[name] as Data | undefined;
  if (known && checked.has(known)) return known;
  const made = make();
  const data = Object.assign(known ?? {}, { ...made, ...known }) as Data;
  warnOfUnknown(Object.keys(data), new Set(Object.keys(made)), `${name}.`);
  checked.add(data);
  stored[name] = data;
  return data;
}

/** Warns of saved data that no feature uses. Otherwise nobody would notice that a renamed field has lost its data. */
function warnOfUnknown(names: string[], known: { has(name: string): boolean }, holder = ''): void {
  for (const name of names) {
    const place = holder + name;
    const isId = Number(name) >= 0;
    if (isId || known.has(name) || warnedOf.has(place)) continue;
    warnedOf.add(place);
    console.warn(`This world keeps '${place}', which no feature knows any more. Was it renamed?`);
  }
}
