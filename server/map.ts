import { pb } from '#pb';
import { type Fields, type Known, update } from '#proto/fields';
import { HOME_MAP, MAP_TYPE } from '#rules/map';
import { userBase } from './account';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { Registry } from './core/Registry';
import type { Player, World } from './core/World';
import { Presence, type Visit } from './map/Presence';

export type { Visit } from './map/Presence';

export const NO_SUCH_MAP = 1102001;

/** Minimum distance in map pixels between two players who stand side by side. Closer together, they hide each other. */
export const PLAYER_DISTANCE = 100;
/** Horizontal distances from the requested position at which a player can arrive. */
const ARRIVAL_OFFSETS = [0, 1, -1, 2, -2, 3, -3].map((steps) => steps * PLAYER_DISTANCE);

/** Returns the content of the entered map, or throws if the player may not enter it. */
type EnterHandler<Given> = (world: World, player: Player, request: pb.cs_enter_map) => Given;

const enterHandlers = new Registry<number, EnterHandler<Fields<pb.sc_enter_map>>>('type of map');
const presences = new WeakMap<World, Presence>();

/** Registers the function that lets players enter maps of this type. Call it while the module loads. */
export function onEnterMap<Given extends Fields<pb.sc_enter_map>>(
  type: number,
  enter: EnterHandler<Given> & EnterHandler<Known<Given, pb.sc_enter_map>>,
): void {
  enterHandlers.set(type, enter);
}

const arrivalHandlers: ((world: World, player: Player, map: string, request: pb.cs_enter_map) => void)[] = [];

/** Registers a function that runs just before a player enters a map. Call it while the module loads. */
export function beforeArrival(prepare: (typeof arrivalHandlers)[number]): void {
  arrivalHandlers.push(prepare);
}

export const mapKey = (type: number, mapId: number, owner: number | string = '') =>
  `${type} ${mapId} ${owner}`;
export const homeKey = (owner: Player) => mapKey(MAP_TYPE.HOME, HOME_MAP, owner.uid);

function presenceIn(world: World): Presence {
  let known = presences.get(world);
  if (!known) {
    known = new Presence();
    presences.set(world, known);
  }
  return known;
}

/** The player's map and position, or undefined if the player is on no map. */
export function visitOf(world: World, player: Player): Readonly<Visit> | undefined {
  return presenceIn(world).visitOf(player);
}

/** Key of the map that the player is on. */
export const mapOf = (world: World, player: Player): string | undefined => visitOf(world, player)?.map;

/** Players on the map, in the order in which they entered. */
export const playersOn = (world: World, map: string): Player[] => presenceIn(world).playersOn(map);

/**
 * Sends a notice about the player to all others on the map. If several notices with the same subject are waiting, only
 * the last is sent. Otherwise, a client that moves or enters without pause would freeze the other players' pages.
 */
function notifyOthers(world: World, player: Player, subject: string, message: object): void {
  const map = mapOf(world, player);
  if (map) world.pushTo(playersOn(world, map), message, player, `${subject} of ${player.uid}`);
}

/**
 * Returns a place for the player where no other real player stands. Tries the horizontal offsets from `x` in their
 * order. If all places are taken, returns the first.
 */
export function freePlace(
  world: World,
  player: Player,
  map: string,
  { x, y }: pb.Point,
  offsets: readonly number[],
): pb.Point {
  const others = playersOn(world, map)
    .filter((other) => other !== player && world.isOnline(other.uid))
    .map((other) => visitOf(world, other)!);
  const places = offsets.map((offset) => clampToMap({ x: x + offset, y }));
  const isFree = (place: pb.Point) =>
    others.every((other) => Math.hypot(other.x - place.x, other.y - place.y) >= PLAYER_DISTANCE);
  return places.find(isFree) ?? places[0];
}

export function enterMap(world: World, player: Player, map: string, xy: Partial<pb.Point> | null): void {
  leaveMap(world, player);
  presenceIn(world).place(player, { map, ...clampToMap(xy) });
  notifyOthers(
    world,
    player,
    'presence',
    new pb.sc_notify_user_enter_map({ user: userOnMap(world, player) }),
  );
}

export function moveOnMap(world: World, player: Player, xy: Partial<pb.Point> | null): void {
  const map = mapOf(world, player);
  if (!map) return;
  const pos = clampToMap(xy);
  presenceIn(world).place(player, { map, ...pos });
  notifyOthers(world, player, 'place', new pb.sc_notify_user_move_in_map({ uid: player.uid, pos }));
}

export function leaveMap(world: World, player: Player): void {
  notifyOthers(world, player, 'presence', new pb.sc_notify_user_quit_map({ uid: player.uid }));
  presenceIn(world).place(player, undefined);
}

/** The player's data and position, as sent to others on the map. */
function userOnMap(world: World, player: Player): pb.UserBase {
  const { x, y } = visitOf(world, player)!;
  return update(userBase(world, player), { x, y });
}

/** Sends the player's new name or pet to the others on the map. */
export function showChanges(world: World, player: Player): void {
  if (mapOf(world, player))
    notifyOthers(
      world,
      player,
      'presence',
      new pb.sc_notify_user_enter_map({ user: userOnMap(world, player) }),
    );
}

/** Limits a position to valid map coordinates. Clients send it, so it may be missing or far outside. */
function clampToMap(xy: Partial<pb.Point> | null): pb.Point {
  const limit = (value = 0) => Math.min(Math.max(value || 0, 0), 10000);
  return new pb.Point({ x: limit(xy?.x), y: limit(xy?.y) });
}

export default feature({
  handlers: {
    enter_map(world, player, request) {
      const { type, mapId, mapData, xy } = request;
      const enter = enterHandlers.get(type);
      if (!enter) throw new GameError(NO_SUCH_MAP);
      const content = enter(world, player, request);
      const map = mapKey(type, mapId, mapData);
      for (const prepare of arrivalHandlers) prepare(world, player, map, request);
      const place = freePlace(world, player, map, clampToMap(xy), ARRIVAL_OFFSETS);
      enterMap(world, player, map, place);
      const others = playersOn(world, map).filter((other) => other !== player);
      return { ...content, users: others.map((other) => userOnMap(world, other)), xy: place };
    },
    move_in_map(world, player, { pos }) {
      moveOnMap(world, player, pos);
      return {};
    },
  },
  start(world) {
    world.onLeft((player) => leaveMap(world, player));
    world.onPlayerAction(({ player, kind }) => {
      if (kind !== 'wear') return;
      const { userid: uid, curClothes: clothes } = userBase(world, player);
      const news = new pb.sc_notify_user_change_cloth_in_map({ uid, clothes });
      notifyOthers(world, player, 'clothes', news);
    });
  },
});
