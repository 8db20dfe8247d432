import { ITEM_USE } from '#rules/itemUse';
import type { Row } from '#rules/tables';
import { profile } from './account';
import { piecesOfSuit } from './clothes';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import type { Player } from './core/World';
import { give, type Item, take, toItems } from './item';
import { extendRainbow } from './rainbow';

function toolOf(id: number, event: number, count: number): Row<'itemBag'> {
  const tool = row('itemBag', id);
  if (tool?.event !== event || count === 0) throw new GameError(REFUSED.NO_SUCH_ITEM);
  return tool;
}

/** Content of gift boxes: the listed rewards, or all pieces of the suit whose id is in `value`. */
function contentOf(player: Player, { value: suit, rewards = [] }: Row<'itemBag'>, boxes: number): Item[] {
  if (suit > 0) return piecesOfSuit(suit, profile(player).sex).map((id) => ({ id, cnt: boxes }));
  return toItems(rewards).map(({ id, cnt }) => ({ id, cnt: cnt * boxes }));
}

/** Items in the bag that the player can use: gift boxes, and rainbow watches, which double harvests for some time. */
export default feature({
  handlers: {
    use_gift_bag_item(world, player, { itemId, num }) {
      const content = contentOf(player, toolOf(itemId, ITEM_USE.GIFT_BOX, num), num);
      take(world, player, [{ id: itemId, cnt: num }]);
      return { itemInfo: give(world, player, content) };
    },
    use_item_bag_tool(world, player, { toolId, toolNum }) {
      toolOf(toolId, ITEM_USE.RAINBOW_WATCH, toolNum);
      take(world, player, [{ id: toolId, cnt: toolNum }]);
      extendRainbow(world, player, row('global', 1)!.rainbowTime * toolNum);
      return {};
    },
  },
});
