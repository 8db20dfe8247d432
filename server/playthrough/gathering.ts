import { MAP_TYPE } from '#rules/map';
import type { Row } from '#rules/tables';
import { row } from '../core/tables';
import type { NeededGoods } from './NeededGoods';
import { FEATURE, rowsOf, type ScriptedPlayer } from './ScriptedPlayer';
import { acceptedTasks, CONDITION } from './tasks';

type Pickable = Row<'mapObject'>;

/** Picks up to `wanted` items in one place. Returns the number of items picked. */
async function pick(
  me: ScriptedPlayer,
  { id: posId, mapId, reapTime }: Pickable,
  wanted: number,
): Promise<number> {
  await me.ask('enter_map', { type: MAP_TYPE.WORLD, mapId });
  if (!(await me.attempt('start_map_pick_item', { posId }))) return 0;
  let gains = 0;
  for (; gains < Math.min(wanted, reapTime.v2 / reapTime.v1); gains++) {
    me.wait(reapTime.v1);
    if ((await me.ask('once_map_pick_item', { posId })).isOver) break;
  }
  return gains;
}

/** Picks missing goods on the world map, then any items for tasks that ask for gathering. */
export async function gather(me: ScriptedPlayer, wishes: NeededGoods): Promise<void> {
  if (!me.mayUse(FEATURE.WORLD_MAP)) return;
  const inReach = rowsOf('mapObject').filter(({ mapId }) => row('map', mapId)!.mapLevel <= me.level);
  for (const [id, count] of wishes.missing) {
    const pickable = inReach.find(({ reward }) => reward[0].v1 === id);
    if (pickable) await pick(me, pickable, count);
  }
  let owed = Math.max(0, ...(await acceptedTasks(me, CONDITION.GATHER)).map(({ left }) => left));
  for (const pickable of inReach) if (owed > 0) owed -= await pick(me, pickable, owed);
}
