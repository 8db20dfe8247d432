/*
 * Shows the delivery pots in three different states, with their goods and details, and locked for
 * a newcomer.
 */
import { update } from '#proto/fields';
import type { Player, World } from '#server/core/World';
import { post } from '#server/delivery';
import { count, take } from '#server/item';
import { scenes } from '../Scene';

const HOUR = 3600;

/** The first pot is being filled and lacks its second goods, the second is away, and the third is back. */
function busy(world: World, player: Player): void {
  const [filling, away, back] = post(player).pots;
  const [packed, { itemId }] = filling.itemInfo;
  // Leaves one of the second goods: of 30 held, 29 are taken. The player must hold at least one.
  take(world, player, [{ id: itemId, cnt: count(player, itemId) - 1 }]);
  // The second goods of the first pot is left out, so that pot stays unfinished.
  for (const goods of [packed, ...away.itemInfo, ...back.itemInfo]) goods.deliver = 1;
  const { now } = world.clock;
  update(away, { startTime: now - HOUR, endTime: now + HOUR });
  // An end one second ago already counts as past.
  update(back, { startTime: now - HOUR, endTime: now - 1 });
}

export default scenes(
  { open: 'delivery.DeliveryModule', given: busy },
  {
    pots: {},
    goods: { taps: ['.order_1.imgDetail'] },
    lacking: { taps: ['.order_1.imgDetail', 'dialog.list[1].btn'] },
    overview: { taps: ['.order_1.imgDetail', 'dialog.btnDetail'] },
    locked: { as: 'newcomer', given: undefined },
  },
);
