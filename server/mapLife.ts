import { ChatType } from '#rules/chat';
import { FAMILY_MAP, MAP_TYPE } from '#rules/map';
import { onChannelMessage } from './chat';
import { feature } from './core/feature';
import { Transaction } from './core/Transaction';
import type { World } from './core/World';
import { beforeArrival, mapKey, mapOf } from './map';
import { SimulatedCrowd } from './mapLife/SimulatedCrowd';
import { sharedFamilyMap, sharedWorldMap } from './mapLife/sharedMaps';

/** The simulated players of each shared map, by map key. */
const crowds = new WeakMap<World, Map<string, SimulatedCrowd>>();

beforeArrival((world, player, map, { type, mapId, mapData, xy }) => {
  if (type !== MAP_TYPE.WORLD && type !== MAP_TYPE.FAMILY) return;
  const known = crowds.get(world);
  if (!known) return;
  let crowd = known.get(map);
  if (!crowd) {
    const grounds = type === MAP_TYPE.WORLD ? sharedWorldMap(world, mapId) : sharedFamilyMap(world, mapData);
    crowd = new SimulatedCrowd(world, map, grounds);
    known.set(map, crowd);
  }
  crowd.playerArrived(player, { x: xy?.x ?? 0, y: xy?.y ?? 0 });
});

onChannelMessage((world, speaker, { content, chatType }) => {
  const map = mapOf(world, speaker);
  if (map && chatType !== ChatType.WORLD) crowds.get(world)?.get(map)?.answer(speaker, content);
});

/** Lets neighbours and simulated family members walk about the shared maps while a player is there. */
export default feature({
  start(world) {
    const known = new Map<string, SimulatedCrowd>();
    crowds.set(world, known);
    // Forget the map of a disbanded family, since nobody can enter it any more. Walks there end as usual.
    world.onPlayerAction(({ kind, target: familyId }) => {
      if (kind !== 'end family') return;
      Transaction.afterCommit(() => known.delete(mapKey(MAP_TYPE.FAMILY, FAMILY_MAP, familyId)));
    });
  },
});
