/*
 * Shows four characters' wishes at different stages: a story to hear, one already heard, goods to
 * bring and a finished task. The datum names the character, and the closing panel also needs the
 * task.
 */
import { update } from '#proto/fields';
import type { Player, World } from '#server/core/World';
import { beginFavourTask, openTasks } from '#server/favorTask/open';
import { take } from '#server/item';
import { scenes } from '../Scene';

const [POSTMAN, LAMPLIGHTER, CHESTNUT, BUBBLE] = [1410001, 1410002, 1410003, 1410004];
const COOKIE = 700003;

function fourWishes(world: World, player: Player): void {
  beginFavourTask(player, POSTMAN, 10301);
  beginFavourTask(player, LAMPLIGHTER, 20101);
  beginFavourTask(player, CHESTNUT, 30302);
  beginFavourTask(player, BUBBLE, 40102);
  // The task must have begun, or there is no entry to update. Only this one is moved on, for the
  // scene where the story was heard.
  update(openTasks(player)[CHESTNUT], { state: 1, flag: 0 });
  take(world, player, [{ id: COOKIE, cnt: 49 }]);
}

export default scenes(
  { given: fourWishes },
  {
    strip: {},
    story: { open: 'favorTask.FavorPlotPanel', datum: LAMPLIGHTER },
    heard: { open: 'favorTask.FavorPlotPanel', datum: CHESTNUT },
    goods: { open: 'favorTask.FavorTaskPanel', datum: POSTMAN },
    gathered: { open: 'favorTask.FavorTaskPanel', datum: BUBBLE },
    complete: { open: 'favorTask.TaskCompletePanel', datum: { roleId: CHESTNUT, taskId: 30302 } },
  },
);
