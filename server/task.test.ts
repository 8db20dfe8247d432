/*
 * Tests how tasks appear, make progress, get claimed and are announced to the client. Most tests
 * call the handlers directly on a fresh world, whose pushed task notices fill `lastTold` and
 * `announced`. `claimAsReached` skips the real work of a task to get along the chain quickly, and
 * `enterAllScreens` removes the level and stage requirements that would hold tasks back. The last
 * test uses a real server and client, because it checks the order of messages.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { lastExpOfLevel } from '#rules/level';
import { worldOf } from '../tests/inServer';
import { TestClient } from '../tests/TestClient';
import account, { levelOf } from './account';
import { passStage } from './adventure';
import clothes, { hasPiece, piecesOfSuit } from './clothes';
import { GameServer } from './core/GameServer';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import lineup, { seatsOf } from './formation';
import './home';
import { EXPERIENCE } from '#rules/item';
import { count, give } from './item';
import role, { roleLevel, roleOf } from './role';
import spiritTree from './spirittree';
import task from './task';

const [NEW, ACCEPTED, REACHED] = [0, 1, 2];
const SHOPPING = 1024;
const LINING_UP = 10;
const TRAINING = 12;
const [FRIEND, OTHER_FRIEND] = [1410001, 1410002];
const POTION = 1500001;
/** Experience of a role at level 5. */
const LEVEL_FIVE = 320;
/**
 * Ids of two stages. Passing the first one unlocks bonds and explorations, passing the second one unlocks chronicles
 * and stars.
 */
const [BONDS_STAGE, STARS_STAGE] = [10108, 10203];

let world: World;
let player: Player;
let announced: number[];
let lastTold: pb.Task[];

const told = (id: number) =>
  task.handlers!.get_task_info!(world, player, new pb.cs_get_task_info())!.tasks!.find(
    ({ taskid }) => taskid === id,
  );
const stateOf = (id: number) => told(id)?.state;

/**
 * Claims a task without meeting its condition. Reading the state first runs `refresh`, which opens
 * the task if it is due. The forced state survives the refresh in `get_task_reward`, because that
 * one updates only accepted tasks. The claim then opens the next task if its requirements are met.
 */
function claimAsReached(taskid: number): void {
  expect(stateOf(taskid), `task ${taskid}`).toBeDefined();
  (player.data.tasks as { open: Record<number, { state: number }> }).open[taskid].state = REACHED;
  task.handlers!.get_task_reward!(world, player, new pb.cs_get_task_reward({ taskid }));
}

beforeEach(() => {
  announced = [];
  world = worldOf([account, clothes, role, task], (_uid, message) => {
    if (!(message instanceof pb.sc_notify_task_state)) return;
    lastTold = message.visibleTasks as pb.Task[];
    if (message.curAcceptTaskId) announced.push(message.curAcceptTaskId);
  });
  player = world.playerOrNew(1, { profile: { sex: 1 } });
  // Player actions lead to a task notice only for players who are online. Without this, only the
  // handlers that send the notice themselves would fill `lastTold`.
  world.isOnline = () => true;
});
afterEach(() => world.clock.stop());

/** Gives the player the experience that is missing for the next level. */
function play(): void {
  // One point more than the last of the current level reaches the next level. What the player
  // already has is subtracted, so each call raises the level by exactly one.
  const exp = lastExpOfLevel([...table('characterLevel').values()], levelOf(player)) + 1;
  give(world, player, [{ id: EXPERIENCE, cnt: exp - count(player, EXPERIENCE) }]);
}

function enterAllScreens(): void {
  while (levelOf(player) < 10) play();
  for (const stage of [BONDS_STAGE, STARS_STAGE]) passStage(world, player, stage);
}

test('each main task follows the one before at once, unless the player must first reach the level of a new screen', () => {
  expect(stateOf(1)).toBe(NEW);
  const filled: number[] = [];
  for (let id = 1; id <= 8; id++) {
    claimAsReached(id);
    // The next task is missing when its level is not reached yet. One more level must then be
    // enough to open it.
    if (!told(id + 1)) {
      filled.push(id);
      play();
    }
    expect([levelOf(player), stateOf(id + 1)]).toEqual([id + 1, ACCEPTED]);
  }
  expect(filled).toEqual([4, 5, 6, 8]);
  // Task 1 is absent because it starts as new and waits for the player to accept it. Only main
  // tasks that are accepted automatically are announced.
  expect(announced).toEqual([2, 3, 4, 5, 6, 7, 8, 9]);
});

test('tasks appear once the player can open the screen where they are done', () => {
  while (levelOf(player) < 12) play();
  const [giveGift, explore, readChronicles] = [3010, 3013, 3014];
  const come = () => [giveGift, explore, readChronicles].map((id) => told(id) !== undefined);
  expect(come()).toEqual([false, false, false]);
  passStage(world, player, BONDS_STAGE);
  expect(come()).toEqual([true, true, false]);
  passStage(world, player, STARS_STAGE);
  expect(come()).toEqual([true, true, true]);
});

test('only clothes received after the shopping task appeared count for it, and it gives no level', () => {
  enterAllScreens();
  // This piece comes before the task appears, so it goes into the `base` that is subtracted from
  // the task's progress.
  give(world, player, [{ id: 101104, cnt: 1 }]);
  for (let id = 1; id <= 6; id++) claimAsReached(id);
  expect(stateOf(SHOPPING)).toBe(ACCEPTED);
  give(world, player, [
    { id: 101108, cnt: 1 },
    { id: 101112, cnt: 1 },
  ]);
  // Two pieces came in, but the step never exceeds the amount that the task asks for, which is 1
  // here.
  expect(told(SHOPPING)).toMatchObject({ state: REACHED, step: 1 });
  const before = levelOf(player);
  claimAsReached(SHOPPING);
  expect(levelOf(player)).toBe(before);
});

test('role levels from potions count for the training task, also several at once, and also from before it appeared', () => {
  const feed = (itemNum: number) => {
    const request = new pb.cs_role_update_lvl({ roleId: FRIEND, itemId: POTION, itemNum });
    role.handlers!.role_update_lvl!(world, player, request);
    return roleLevel(player, roleOf(player, FRIEND));
  };
  enterAllScreens();
  give(world, player, [{ id: POTION, cnt: 99 }]);
  // Setting the experience directly emits no action, so the levels up to 5 are not counted. The
  // first potion leaves the role at level 5 and the second raises it to 6, which is the single
  // step that the task shows when it appears.
  update(roleOf(player, FRIEND), { exp: LEVEL_FIVE });
  expect([feed(1), feed(1)]).toEqual([5, 6]);
  for (let id = 1; id < TRAINING; id++) claimAsReached(id);
  expect(told(TRAINING)).toMatchObject({ state: ACCEPTED, step: 1 });
  feed(9);
  expect(told(TRAINING)).toMatchObject({ state: REACHED, step: 3 });
});

test('the main tasks form one chain, which gives a whole suit', () => {
  enterAllScreens();
  // Follows the first entry of `next_task_id` from task to task. The chain ends at an id of 0.
  for (let id = 1; id > 0; [id] = row('taskData', id)!.next_task_id) claimAsReached(id);
  expect(piecesOfSuit(2100088, 1).map((id) => hasPiece(player, id))).toEqual(new Array(7).fill(true));
});

test.each([
  {
    what: 'the level of the tree',
    taskid: 16,
    raise: () =>
      spiritTree.handlers!.spirit_tree_upgrade_level!(world, player, new pb.cs_spirit_tree_upgrade_level()),
  },
  {
    what: 'the fairies on the seats',
    taskid: LINING_UP,
    raise: () => {
      const free = seatsOf(player).indexOf(0);
      // The first free seat is 1 and then 2, so `free - 1` picks the first friend and then the
      // other. `with` returns a copy, which leaves the player's seats unchanged until the handler
      // sets them.
      const roleId = seatsOf(player).with(free, [FRIEND, OTHER_FRIEND][free - 1]);
      lineup.handlers!.set_battle_array_seat!(world, player, new pb.cs_set_battle_array_seat({ roleId }));
    },
  },
])('a task for $what is updated at once when that changes', ({ taskid, raise }) => {
  enterAllScreens();
  for (let id = 1; id < taskid; id++) claimAsReached(id);
  for (const state of [ACCEPTED, REACHED]) {
    raise();
    // Reads the pushed notice instead of calling `told`, which would refresh the tasks itself and
    // hide a missing update. Each task needs two raises: the first leaves it accepted and the
    // second completes it.
    expect(lastTold.find((each) => each.taskid === taskid)?.state).toBe(state);
  }
});

test('a task for the lineup stays complete when the fairies leave their seats', () => {
  enterAllScreens();
  for (let id = 1; id < LINING_UP; id++) claimAsReached(id);
  const alone = seatsOf(player);
  // The second lineup empties both seats again. The first one has already stored the task as
  // reached, and from then on `stepOf` no longer measures the seats.
  for (const roleId of [alone.with(1, FRIEND).with(2, OTHER_FRIEND), [...alone]]) {
    lineup.handlers!.set_battle_array_seat!(world, player, new pb.cs_set_battle_array_seat({ roleId }));
    expect(told(LINING_UP)).toMatchObject({ state: REACHED, step: 2 });
  }
});

test('a task notice that was undone because of a full disk is sent when the action succeeds', () => {
  const claim = () => world.runTransaction(() => claimAsReached(1));
  world.save = () => {
    throw new Error('the disk is full');
  };
  expect(claim).toThrow('full');
  // Cleared so that the check below can pass only with a notice from the second claim. That claim
  // produces the same task list as the failed one, so it is sent only if the rollback also forgot
  // the list in `lastSent`.
  lastTold = [];
  world.save = () => {};
  claim();
  expect(lastTold.find(({ taskid }) => taskid === 2)?.state).toBe(ACCEPTED);
});

test('a harvest of many items sends a single task notice, before the reply', async () => {
  const server = await GameServer.start();
  const { uid } = server.world.playerOrNew(1);
  const client = await TestClient.enter(server.port, server.world.sessions.open(uid));
  const { items } = await client.get('one_click_get_output');
  expect(items.length).toBeGreaterThan(4);
  // The check follows the reply without waiting, so the notice must have arrived by then. The
  // actions of one request share the `beforeCommit` key of the player, which is why a single
  // notice is expected.
  expect(client.pushed.filter((name) => name === 'notify_task_state')).toHaveLength(1);
  await server.stop();
});
