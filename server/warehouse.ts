import { LEAVES } from '#rules/item';
import { WAREHOUSE_FULL } from '#rules/refusals';
import { EXPANSION_TICKET, LARGEST_CAPACITY, leavesForLevel } from '#rules/warehouse';
import { describeEntry } from './account';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { allMaterials, checkAgreedPrice, count, type Item, isMaterial, take } from './item';

const CANNOT_GROW = 1203002;
const ADVANCED_SIZE = 8000;

const warehouse = playerData('warehouse', () => ({ size: row('global', 1)!.wareHouse, level: 1 }));

/**
 * Throws if the warehouse has no room for the materials among these items. Only harvests are checked: purchases and
 * rewards always fit.
 */
export function checkRoom(player: Player, items: readonly Item[]): void {
  const sum = (list: readonly Item[]) => list.reduce((total, { cnt }) => total + cnt, 0);
  const added = sum(items.filter(({ id }) => isMaterial(id)));
  if (added > 0 && sum(allMaterials(player)) + added > warehouse(player).size)
    throw new GameError(WAREHOUSE_FULL);
}

function spendTickets(world: World, player: Player, tickets: number): void {
  take(world, player, [{ id: EXPANSION_TICKET, cnt: tickets }]);
  warehouse(player).size += tickets * row('itemBag', EXPANSION_TICKET)!.value;
}

/**
 * Raises the warehouse by one level. Takes the materials that the level costs, and the currency `LEAVES` for missing
 * ones.
 */
function buyLevel(world: World, player: Player, agreed: number | undefined): void {
  const storage = warehouse(player);
  const next = row('wareHouse', storage.level + 1);
  if (!next) throw new GameError(CANNOT_GROW);
  const held = (id: number) => count(player, id);
  const materials = next.necessities.map(({ v1: id, v2: need }) => ({ id, cnt: Math.min(need, held(id)) }));
  const leaves = leavesForLevel(next, held, (id) => row('materialBag', id)!.buy);
  checkAgreedPrice(leaves, agreed);
  take(world, player, [...materials, { id: LEAVES, cnt: leaves }]);
  storage.size += next.size - row('wareHouse', storage.level)!.size;
  storage.level = next.level;
}

describeEntry((_world, player) => ({ pkgSize: warehouse(player).size, pkglvl: warehouse(player).level }));

/** The warehouse, which limits the number of materials that a player can have. */
export default feature({
  handlers: {
    mts_warehouse_capacity(world, player, { itemNum, leaves }) {
      const storage = warehouse(player);
      if (storage.size >= LARGEST_CAPACITY) throw new GameError(CANNOT_GROW);
      if (itemNum > 0) spendTickets(world, player, itemNum);
      else buyLevel(world, player, leaves);
      return { size: storage.size, pkglvl: storage.level };
    },
  },
  advanced(_world, player) {
    warehouse(player).size = ADVANCED_SIZE;
  },
});
