import { pb } from '#pb';
import { FIRST_AREA } from '#rules/map';
import { expandableAreas } from '#rules/mapExpand';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { give, toItems } from './item';
import { homeKey, playersOn } from './map';
import { isTaskDone } from './task';

const NOT_THIS_AREA = 1102003;

const areas = playerData('areas', () => ({ opened: [] as number[] }));

/** The areas of a player's home that were opened, in the order of opening. */
export const openedAreas = (player: Player): number[] => areas(player).opened;

/** All areas of a player's home that can be built on. */
export const usableAreas = (player: Player): number[] => [FIRST_AREA, ...openedAreas(player)];

/** Whether the player has done the tasks that the next area asks for. */
export const isNextAreaEarned = (world: World, player: Player): boolean =>
  row('extensionConsume', openedAreas(player).length + 1)!.Currency.every((taskId) =>
    isTaskDone(world, player, taskId),
  );

export default feature({
  handlers: {
    map_open_area_cnt: (_world, player) => ({ cnt: openedAreas(player).length }),
    map_open_area(world, player, { areaId, isDebug }) {
      const { opened } = areas(player);
      // The client repeats the request if the reply was lost.
      if (opened.includes(areaId)) return { awardInfo: [] };
      const rows = [...table('extensionBase').values()];
      if (!expandableAreas(rows, opened).includes(areaId)) throw new GameError(NOT_THIS_AREA);
      const isWaived = isDebug === 1 && world.isInternal;
      if (!isWaived && !isNextAreaEarned(world, player)) throw new GameError(REFUSED.WRONG_TASK_STATE);

      opened.push(areaId);
      const { building, box } = row('extensionBase', areaId)!;
      const awardInfo = give(world, player, toItems(box));
      if (building) give(world, player, [{ id: building, cnt: 1 }]);
      const news = new pb.sc_notify_user_build_change({ areaIds: usableAreas(player) });
      world.pushTo(playersOn(world, homeKey(player)), news, player, `areas of ${player.uid}`);
      world.emitAction(player, 'open area', areaId);
      return { awardInfo };
    },
  },
});
