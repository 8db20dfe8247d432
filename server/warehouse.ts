import { describeEntry } from './account';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData } from './core/World';
import { allMaterials, type Item, isMaterial, take } from './item';

const FULL = 1203001;
const CANNOT_GROW = 1203002;
const EXPANSION_TICKET = 1511002;
const LARGEST = 9999;
const ADVANCED_SIZE = 8000;

const warehouse = playerData('warehouse', () => ({ size: row('global', 1)!.wareHouse as number }));

/** Refuses when the materials among these don't fit any more. What is paid or given as a reward always fits. */
export function checkRoom(player: Player, items: readonly Item[]): void {
  const sum = (list: readonly Item[]) => list.reduce((total, { cnt }) => total + cnt, 0);
  const added = sum(items.filter(({ id }) => isMaterial(id)));
  if (added > 0 && sum(allMaterials(player)) + added > warehouse(player).size) throw new GameError(FULL);
}

describeEntry((_world, player) => ({ pkgSize: warehouse(player).size }));

/** Where materials are stored. */
export default feature({
  handlers: {
    mts_warehouse_capacity(world, player, { itemNum }) {
      const storage = warehouse(player);
      if (itemNum === 0 || storage.size >= LARGEST) throw new GameError(CANNOT_GROW);
      take(world, player, [{ id: EXPANSION_TICKET, cnt: itemNum }]);
      storage.size += itemNum * row('itemBag', EXPANSION_TICKET)!.value;
      return { size: storage.size };
    },
  },
  advanced(_world, player) {
    warehouse(player).size = ADVANCED_SIZE;
  },
});
