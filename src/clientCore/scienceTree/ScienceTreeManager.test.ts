/*
 * Runs the science tree manager against a server, with a prepared player for each test. Some
 * requests go straight to the server through `open` and `upgrade`, so the manager's nodes are
 * stale until it reloads them. Both tests share the single manager, and `setup` replaces its nodes
 * with those of the current player.
 */
import { expect, test } from 'vitest';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { enterAs } from '../../../tests/inPage';
import { ScienceTreeManager } from './ScienceTreeManager';

const uid = 7001;
const WATER = 1534001;
const EXPERIENCE = 9900007;
const tree = ScienceTreeManager.ins;
const open = (sciId: number) => net.sendAndWait(new pb.cs_open_science_tree({ sciId }));
const upgrade = (sciId: number) => net.sendAndWait(new pb.cs_upgrade_science_tree({ sciId }));

test('a node needs materials and the node before it, and adds its bonus', async () => {
  await enterAs(uid, { bags: { items: { [WATER]: 12, 1534002: 9, [EXPERIENCE]: 1_000_000 } } });
  await Promise.all([xls.load('scienceTree'), xls.load('scienceTreeUnlock')]);
  await tree.setup();
  expect([tree.isOpen, tree.checkTreeNode(1), tree.increment(1)]).toEqual([false, false, 0]);
  await tree.open();

  await open(1);
  // Node 1 was opened without the manager, as after a lost reply. The manager tries it again, is refused, and reloads.
  await expect(tree.grow(1)).rejects.toMatchObject({ desc: '这朵花现在还不能生长~' });
  // The reload after the refusal is not awaited by `grow`, so the bonus has to be polled.
  await expect.poll(() => tree.increment(1)).toBe(1);
  await expect(open(2)).rejects.toMatchObject({ desc: '这朵花现在还不能生长~' });
  await upgrade(1);
  await expect(upgrade(1)).rejects.toMatchObject({ id: 1201010 });
  // The upgrade bypassed the manager, which still holds level 1 until this reload.
  await tree.setup();
  expect([tree.isOpen, tree.increment(1)]).toEqual([true, 2]);
  expect(tree.getTreeNode(1)).toMatchObject({ lv: 2, maxLv: 15, name: '百花满园' });

  const { items } = await net.sendAndWait(new pb.cs_get_all_item());
  // Opening node 1 and raising it once took 10 of the 12. The refused requests took none.
  expect(items.find(({ itemId }) => itemId === WATER)?.itemCnt).toBe(2);
});

test('bonuses are added up by kind', async () => {
  const levels = { 4: 1, 10: 15 };
  await enterAs(uid + 1, { scienceTree: { levels } });
  await Promise.all([xls.load('scienceTree'), xls.load('scienceTreeUnlock')]);
  await tree.setup();
  expect([4, 5, 11, 12, 0, 14].map((kind) => tree.increment(kind))).toEqual([10, 10, 30, 22, 0, 0]);
  tree.changeTreeNode(new pb.treeInfo({ sciId: 5, sciLevel: 1 }));
  const node = tree.getTreeNode(5);
  tree.changeTreeNode(new pb.treeInfo({ sciId: 5, sciLevel: 2 }));
  // A level change updates the existing node object, so references to it stay valid.
  expect([tree.getTreeNode(5) === node, tree.increment(6)]).toEqual([true, 5]);
});
