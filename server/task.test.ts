import { afterEach, beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { worldOf } from '../tests/inServer';
import account, { levelOf } from './account';
import clothes, { hasPiece, piecesOfSuit } from './clothes';
import { row } from './core/tables';
import type { Player, World } from './core/World';
import './home';
import { give } from './item';
import role from './role';
import spiritTree from './spirittree';
import task from './task';

const [NEW, ACCEPTED, REACHED] = [0, 1, 2];
const SHOPPING = 1024;
const TREE_TASK = 16;

let world: World;
let player: Player;
let announced: number[];
let lastTold: pb.Task[];

const told = (id: number) =>
  task.handlers!.get_task_info!(world, player, new pb.cs_get_task_info())!.tasks!.find(
    ({ taskid }) => taskid === id,
  );
const stateOf = (id: number) => told(id)?.state;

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
  world.isOnline = () => true;
});
afterEach(() => world.clock.stop());

test('the first tasks bring one level each, and the next is accepted and announced once', () => {
  expect(stateOf(1)).toBe(NEW);
  for (let id = 1; id <= 8; id++) {
    claimAsReached(id);
    expect([levelOf(player), stateOf(id + 1)]).toEqual([id + 1, ACCEPTED]);
    world.did(player, 'gather');
  }
  expect(announced).toEqual([2, 3, 4, 5, 6, 7, 8, 9]);
});

test('only clothes that come after the shopping task count for it, and it brings no level', () => {
  give(world, player, [{ id: 101104, cnt: 1 }]);
  for (let id = 1; id <= 6; id++) claimAsReached(id);
  expect(stateOf(SHOPPING)).toBe(ACCEPTED);
  give(world, player, [
    { id: 101108, cnt: 1 },
    { id: 101112, cnt: 1 },
  ]);
  expect(told(SHOPPING)).toMatchObject({ state: REACHED, step: 1 });
  claimAsReached(SHOPPING);
  expect(levelOf(player)).toBe(7);
});

test('the main tasks form one chain, which gives a whole suit', () => {
  for (let id = 1; id > 0; [id] = row('taskData', id)!.next_task_id) claimAsReached(id);
  expect(piecesOfSuit(2100088, 1).map((id) => hasPiece(player, id))).toEqual(new Array(7).fill(true));
});

test('a task for the level of the tree is told of the level that the tree has just reached', () => {
  for (let id = 1; id < TREE_TASK; id++) claimAsReached(id);
  for (const state of [ACCEPTED, REACHED]) {
    spiritTree.handlers!.spirit_tree_upgrade_level!(world, player, new pb.cs_spirit_tree_upgrade_level());
    expect(lastTold.find(({ taskid }) => taskid === TREE_TASK)?.state).toBe(state);
  }
});
