/*
 * Opens a further area of a player's garden. A request changes nothing until it has passed the
 * checks: an area that is already open gets an empty award, and one that is not on offer or not
 * yet earned is refused. Then the area is recorded, its items are given and the players on the
 * home map are told.
 */
import { pb } from '#pb';
import { expandableAreas } from '#rules/mapExpand';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { openedAreas, usableAreas } from './gardens/areas';
import { give, toItems } from './item';
import { homeKey, playersOn } from './map';
import { isTaskDone } from './task';

const NOT_THIS_AREA = 1102003;

/** Whether the player has done the tasks that the next area asks for. */
export const isNextAreaEarned = (world: World, player: Player): boolean =>
  row('extensionConsume', openedAreas(player).length + 1)!.Currency.every((taskId) =>
    isTaskDone(world, player, taskId),
  );

export default feature({
  handlers: {
    map_open_area_cnt: (_world, player) => ({ cnt: openedAreas(player).length }),
    map_open_area(world, player, { areaId, isDebug }) {
      const opened = openedAreas(player);
      // The client repeats the request if the reply was lost.
      if (opened.includes(areaId)) return { awardInfo: [] };
      const rows = [...table('extensionBase').values()];
      if (!expandableAreas(rows, opened).includes(areaId)) throw new GameError(NOT_THIS_AREA);
      const isWaived = isDebug === 1 && world.isInternal;
      if (!isWaived && !isNextAreaEarned(world, player)) throw new GameError(REFUSED.WRONG_TASK_STATE);

      // This must follow the task check, which goes by the number of open areas: with two open it
      // reads row 3, but after the push it would read row 4.
      opened.push(areaId);
      const { building, box } = row('extensionBase', areaId)!;
      const awardInfo = give(world, player, toItems(box));
      // The building is not part of `awardInfo`, so the reply lists only what came from `box`.
      if (building) give(world, player, [{ id: building, cnt: 1 }]);
      const news = new pb.sc_notify_user_build_change({ areaIds: usableAreas(player) });
      world.pushTo(playersOn(world, homeKey(player)), news, player, `areas of ${player.uid}`);
      world.emitAction(player, 'open area', areaId);
      return { awardInfo };
    },
  },
});
