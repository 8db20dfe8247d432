/*
 * Raises a workshop by one level at the player's request. The row of the next level supplies the
 * limit, the items and the energy. The limit is checked before payment, and visitors and listeners
 * are told only once the level has changed.
 */
import { LIMIT_KIND, meetsLimit } from '#rules/production';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { takeWithEnergy } from './elfEnergy';
import { itemOf } from './gardens/homeData';
import { levelOfWorkshop } from './gardens/progress';
import { tellVisitors, toBuild } from './home';
import { toItems } from './item';
import { treeLevelOf } from './spirittree';

const NO_WORKSHOP = 1101005;

/** Upgrades of workshops. Their production is in `mapItem.ts`. */
export default feature({
  handlers: {
    /** Raises a workshop's level. Products that have already been started keep their old speed. */
    build_upgrade_level(world, player, { getTime }) {
      const item = itemOf(player, getTime);
      const { workshop } = item;
      if (!workshop) throw new GameError(NO_WORKSHOP);
      // Costs are stored with the level to be reached: going from 1 to 2 reads the row of level 2.
      const next = levelOfWorkshop(item.buildId, workshop.level + 1);
      if (!next) throw new GameError(REFUSED.AS_TOLD, '小屋已经满级了');
      if (!meetsLimit(next.limit, levelOf(player), treeLevelOf(player)))
        throw new GameError(
          next.limit.v1 === LIMIT_KIND.PLAYER ? REFUSED.PLAYER_TOO_LOW : REFUSED.TREE_TOO_LOW,
        );
      // Must stay before the increment, so that an error thrown here leaves the level as it was.
      takeWithEnergy(world, player, toItems(next.item), next.energy);
      workshop.level++;
      tellVisitors(world, player, [item]);
      world.emitAction(player, 'upgrade workshop', item.buildId);
      return { build: toBuild(player, item) };
    },
  },
});
