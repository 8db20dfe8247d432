import { ChatType } from '#rules/chat';
import { FAMILY_MAP, MAP_TYPE } from '#rules/map';
import { onSpeech } from './chat';
import { feature } from './core/feature';
import { Transaction } from './core/Transaction';
import type { World } from './core/World';
import { beforeArrival, mapKey, mapOf } from './map';
import { Company } from './mapLife/Company';
import { familyGrounds, worldGrounds } from './mapLife/grounds';

/** The simulated players of each shared map, by map key. */
const companies = new WeakMap<World, Map<string, Company>>();

beforeArrival((world, player, map, { type, mapId, mapData, xy }) => {
  if (type !== MAP_TYPE.WORLD && type !== MAP_TYPE.FAMILY) return;
  const known = companies.get(world);
  if (!known) return;
  let company = known.get(map);
  if (!company) {
    const grounds = type === MAP_TYPE.WORLD ? worldGrounds(world, mapId) : familyGrounds(world, mapData);
    company = new Company(world, map, grounds);
    known.set(map, company);
  }
  company.welcome(player, { x: xy?.x ?? 0, y: xy?.y ?? 0 });
});

onSpeech((world, speaker, { content, chatType }) => {
  const map = mapOf(world, speaker);
  if (map && chatType !== ChatType.WORLD) companies.get(world)?.get(map)?.answer(speaker, content);
});

/** Lets neighbours and simulated family members walk about the shared maps while a player is there. */
export default feature({
  start(world) {
    const known = new Map<string, Company>();
    companies.set(world, known);
    // Forget the map of a disbanded family, since nobody can enter it any more. Walks there end as usual.
    world.onPlayerAction(({ kind, target: familyId }) => {
      if (kind !== 'end family') return;
      Transaction.afterCommit(() => known.delete(mapKey(MAP_TYPE.FAMILY, FAMILY_MAP, familyId)));
    });
  },
});
