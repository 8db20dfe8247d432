/*
 * Shows the backpack with goods to sell and with nothing left, and its enlargement with and
 * without a ticket.
 */
import { EXPANSION_TICKET } from '#rules/warehouse';
import type { Player, World } from '#server/core/World';
import { allMaterials, count, take } from '#server/item';
import { scenes } from '../Scene';

function spentAll(world: World, player: Player): void {
  take(world, player, [
    ...allMaterials(player),
    { id: EXPANSION_TICKET, cnt: count(player, EXPANSION_TICKET) },
  ]);
}

export default scenes(
  { open: 'backpack.BackpackModule' },
  {
    goods: {},
    selling: { taps: ['.list[1]'] },
    sellingBelow: { taps: ['.list[17]'] },
    enlarging: { taps: ['.btnUpgrade'] },
    empty: { given: spentAll },
    noTicket: { given: spentAll, taps: ['.btnUpgrade'] },
  },
);
