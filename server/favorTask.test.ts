/*
 * Plays through the favour tasks of roles by calling the submit and claim handlers, whose refusals
 * are compared with 0 for success. The first test walks through every role, level and task in the
 * tables. The second follows a single task closely, to show which goods count towards it and which
 * are taken at the end.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import clothes from './clothes';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import favorTask from './favorTask';
import { beginFavourTask, favourTaskOf } from './favorTask/open';
import { allMaterials, count, give, take } from './item';
import role, { addFavour, favourLevel, roleOf } from './role';

const WRONG_STATE = 1208002;
const POSTMAN = 1410001;
const [LILY, TEA, COOKIE] = [1300001, 700001, 700003];

let world: World;
let player: Player;

const submit = (roleid: number, taskid: number) =>
  refusal(() =>
    favorTask.handlers!.submit_role_favor_task!(
      world,
      player,
      new pb.cs_submit_role_favor_task({ roleid, taskid }),
    ),
  );
const claim = (roleid: number, taskid: number) =>
  refusal(() =>
    favorTask.handlers!.get_favor_task_reward!(
      world,
      player,
      new pb.cs_get_favor_task_reward({ roleid, taskid }),
    ),
  );

beforeEach(() => {
  world = worldOf([account, clothes, role, favorTask]);
  player = world.playerOrNew(1);
});
afterEach(() => world.clock.stop());

test('every role can reach its last favour level, and each task gives its reward once, when it is done', () => {
  const asked: number[] = [];
  for (const { characterId: id, mutexId, relationShip } of table('characterId').values()) {
    // Leaves out rows that point to another character through `mutexId`, and characters without
    // favour levels.
    if (id !== mutexId || relationShip.length === 0) continue;
    give(world, player, [{ id, cnt: 1 }]);
    const kept = roleOf(player, id);
    for (let level = 1; level <= relationShip.length; level++) {
      expect(kept.favorLvl).toBe(level);
      // Adds exactly the points that the current level needs, which opens the level's first task.
      addFavour(world, player, kept, favourLevel(kept)!.v1);
      // Reads the task anew each time, because a successful claim replaces it. The loop ends when
      // the claim of the level's last task leaves none open.
      for (let task = favourTaskOf(player, id); task; task = favourTaskOf(player, id)) {
        const { storyId, taskGoods } = row('characterTask', task.taskid)!;
        expect(claim(id, task.taskid)).toBe(WRONG_STATE);
        expect(submit(id, task.taskid)).toBe(storyId ? 0 : WRONG_STATE);
        for (const { v2, v3 } of taskGoods) give(world, player, [{ id: v2, cnt: v3 }]);
        // The second claim fails because the first one has already removed the task.
        expect([claim(id, task.taskid), claim(id, task.taskid)]).toEqual([0, WRONG_STATE]);
        // Clears what is left over, which could otherwise complete the next task before its first
        // claim is tried.
        take(world, player, allMaterials(player));
        asked.push(task.taskid);
      }
    }
  }
  // Equal lists mean that each task in the table came up exactly once, and in the table's order.
  expect(asked).toEqual([...table('characterTask').keys()].map(Number));
});

test('goods to deliver count if owned, and are taken; harvests count from the start of the task, and are kept', () => {
  const credits = () => favourTaskOf(player, POSTMAN)!.orderInfo.map(({ finish }) => finish);
  const gain = (id: number, cnt: number) => give(world, player, [{ id, cnt }]);
  take(world, player, allMaterials(player));
  gain(LILY, 40);
  gain(TEA, 5);
  roleOf(player, POSTMAN).favorLvl = 3;
  beginFavourTask(player, POSTMAN, 10301);
  // The 5 teas owned before the task count, but the 40 lilies do not, as they were gained too
  // early.
  expect(credits()).toEqual([5, 0, 0]);

  gain(COOKIE, 2);
  gain(LILY, 15);
  take(world, player, [
    { id: LILY, cnt: 50 },
    { id: TEA, cnt: 2 },
  ]);
  // Tea follows the bag, so 5 − 2 leaves 3. The lilies stay at 15, although 50 of the 55 were
  // spent.
  expect([credits(), claim(POSTMAN, 10301)]).toEqual([[3, 2, 15], WRONG_STATE]);

  gain(TEA, 2);
  expect(claim(POSTMAN, 10301)).toBe(0);
  // The claim takes 4 of the 5 teas and both cookies, but none of the 5 lilies.
  expect([TEA, COOKIE, LILY].map((id) => count(player, id))).toEqual([1, 0, 5]);
});
