import { KIND } from '#rules/item';
import type { Row } from '#rules/tables';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { playerData } from './core/World';
import { give, itemBag, registerKeeper, take } from './item';

type Blueprint = Row<'castHouse'>;

/** Number of blueprints that advanced players in tests know. */
const ADVANCED_BLUEPRINTS = 4;

const artisan = playerData('workShop', () => ({ learned: [] as number[] }));

registerKeeper([KIND.BLUEPRINT], {
  ...itemBag,
  owns: (player, id) => itemBag.count(player, id) > 0 || artisan(player).learned.includes(id),
});

function blueprintOf(id: number): Blueprint {
  const blueprint = row('castHouse', id);
  if (!blueprint) throw new GameError(REFUSED.NO_SUCH_ITEM);
  return blueprint;
}

/** The artisan house, where blueprints are learned and their decorations crafted. */
export default feature({
  advanced(_world, player) {
    artisan(player).learned = [...table('castHouse').keys()].slice(0, ADVANCED_BLUEPRINTS).map(Number);
  },
  handlers: {
    get_cast_info: (_world, player) => ({ castIds: [...artisan(player).learned] }),
    /**
     * Learns a blueprint. If the client repeats the request because the reply was lost, no second blueprint is used
     * up.
     */
    open_product_cast(world, player, { castId }) {
      blueprintOf(castId);
      const { learned } = artisan(player);
      if (learned.includes(castId)) return {};
      take(world, player, [{ id: castId, cnt: 1 }]);
      learned.push(castId);
      return {};
    },
    cast_product_build(world, player, { castId, num }) {
      const { materials, buildingId } = blueprintOf(castId);
      if (num === 0) throw new GameError(REFUSED.UNKNOWN);
      if (!artisan(player).learned.includes(castId))
        throw new GameError(REFUSED.AS_TOLD, '还没有学会这张图纸');
      const used = materials.map(({ v1: id, v2 }) => ({ id, cnt: v2 * num }));
      take(world, player, used);
      give(world, player, [{ id: buildingId, cnt: num }]);
      world.emitAction(player, 'craft', buildingId, num);
      return {};
    },
  },
});
