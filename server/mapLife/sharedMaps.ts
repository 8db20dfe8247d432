import { ChatType } from '#rules/chat';
import { cellCentre } from '#rules/hexGrid';
import { FAMILY_MAP } from '#rules/map';
import { FEET } from '#rules/mapGround';
import { placeToPick } from '#rules/mapPick';
import type { SeededRandom } from '#rules/random';
import { levelOf } from '../account';
import { sendToChannel } from '../chat';
import { KIND } from '../chat/content';
import { row } from '../core/tables';
import type { Player, World } from '../core/World';
import { families, membersOf } from '../family/register';
import { isSimulated, isSimulatedMember } from '../family/simulatedFamilies';
import { itemsOnMap } from '../familyBuilds';
import { layoutOfMap } from '../gardens/ground';
import { homeKey, mapOf, PLAYER_DISTANCE, playersOn } from '../map';
import { isNeighbour, NEIGHBOURS } from '../neighbours/profiles';
import { pickItems } from '../worldMap';
import { PathFinder, type Place } from './PathFinder';
import type { Sight } from './Stroll';

/** Places and functions that simulated players use on one shared map. */
export interface SharedMap {
  roads: PathFinder;
  /** Places where there is something to look at or to pick now. */
  sights(): Sight[];
  /** Picks a simulated player who is free to visit the map. */
  guest(random: SeededRandom): Player | undefined;
  /** Sends a chat message that everybody on the map can read. */
  say(speaker: Player, words: string): void;
}

const LOOK_SECONDS = [5, 18] as const;
const PICK_SECONDS = [9, 30] as const;
const NEIGHBOURS_SHARE = 0.4;

/** Returns the two places to look at a thing from: to its left and right, slightly in front of it. */
const viewpoints = (x: number, foot: number, reach: number): Sight[] =>
  [x - reach, x + reach].map((side) => ({ x: Math.round(side), y: foot + 15 - FEET, stay: LOOK_SECONDS }));

/** Whether the simulated player is alone at home, or on no map at all, so that nobody sees it leave. */
const isFree = (world: World, player: Player) =>
  isNeighbour(player) ? playersOn(world, homeKey(player)).length === 1 : !mapOf(world, player);

export function sharedWorldMap(world: World, mapId: number): SharedMap {
  const layout = layoutOfMap(mapId);
  const roads = new PathFinder(layout);
  const canReach = (place: Place) => roads.canReach(place);
  const views = (layout.sights ?? [])
    .flatMap(([, x, y, size]) => viewpoints(x, y, size / 2 + 50))
    .filter(canReach);
  const canCome = (player: Player) => isFree(world, player) && levelOf(player) >= row('map', mapId)!.mapLevel;
  return {
    roads,
    sights() {
      const ripe = pickItems(world, mapId).filter(({ remain }) => remain > 0);
      const places = ripe.map(({ pos }) => {
        const { x, y } = placeToPick(pos!);
        // Leave the place beside the item to real players.
        return { x: x - PLAYER_DISTANCE, y, stay: PICK_SECONDS };
      });
      return [...views, ...places.filter(canReach)];
    },
    guest(random) {
      const neighbours = NEIGHBOURS.map(({ uid }) => world.player(uid)).filter(canCome);
      if (neighbours.length > 0 && random.next() < NEIGHBOURS_SHARE) return random.pick(neighbours);
      return random.pick(
        [...world.players.values()].filter((player) => isSimulatedMember(player) && canCome(player)),
      );
    },
    say: (speaker, content) =>
      sendToChannel(world, speaker, { content, special: KIND.TEXT, chatType: ChatType.LOCAL }),
  };
}

/** Shared by all families, since their maps have the same layout. */
const familyRoads = new PathFinder(layoutOfMap(FAMILY_MAP));

export function sharedFamilyMap(world: World, familyId: string): SharedMap {
  const roads = familyRoads;
  // Looked up on each call, since the family may be disbanded while players are still on its map.
  const family = () => families(world).get(familyId);
  return {
    roads,
    sights() {
      const built = family();
      const places = (built ? itemsOnMap(built) : []).flatMap(({ row, col }) => {
        const { x, y } = cellCentre(row, col);
        return viewpoints(x, y + 60, 130);
      });
      return places.filter((place) => roads.canReach(place));
    },
    guest(random) {
      const home = family();
      const members = home ? membersOf(world, home) : [];
      return random.pick(members.filter((member) => isSimulated(member) && isFree(world, member)));
    },
    say: (speaker, content) =>
      sendToChannel(world, speaker, { content, special: KIND.TEXT, chatType: ChatType.FAMILY }),
  };
}
