/*
 * Checks how `PrizeShow` reveals prizes in a grid and previews its pool, with one instance shared
 * by both tests. The setup loads it first and only then makes `ModuleManager.open` reject, so both
 * tests run with modules that cannot open.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { RewardPanel } from '#clientCore/alert/RewardPanel';
import { SmallAlert } from '#clientCore/alert/SmallAlert';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/main/UIManager';
import { BaseModule } from '#core/base/BaseModule';
import { POOL } from '#rules/prize';
import { enterGarden } from '../../../tests/inGarden';
import { PrizeShow } from './PrizeShow';
import { previewOf } from './prizes';
import type { TenRewardPanel } from './TenRewardPanel';

/** Ids of rows in the table godTree. The last one does not exist. */
const [NEW_DRESS, BEANS, UNKNOWN] = [21, 57, 9999];
const screen = new BaseModule();
let show: PrizeShow;

beforeAll(async () => {
  await enterGarden(2606, {});
  show = new PrizeShow(screen, POOL.TREE, []);
  await show.load();
  vi.spyOn(ModuleManager, 'open').mockRejectedValue(null);
});

test('a grid skips an unknown prize and a panel that cannot open, and is empty when it opens again', async () => {
  for (const ids of [
    [UNKNOWN, NEW_DRESS, BEANS],
    [BEANS, BEANS],
  ]) {
    // Not awaited here, because the promise is awaited only after the test has closed the grid
    // itself.
    const shown = show.reveal(ids.map((id) => ({ id, flag: 0 })));
    const grid = DialogMgr.ins.dialogMap.at(-1) as TenRewardPanel;
    expect(grid.sideClose).toBe(false);
    // `sideClose` turns true once the grid may be closed, so the children are counted only then.
    await vi.waitUntil(() => grid.sideClose);
    // The first round has three ids, but 9999 adds no child, which leaves 2. The second round
    // would count 4 if the first two were still there.
    expect(grid.boxCon.children).toHaveLength(2);
    DialogMgr.ins.close(grid, false);
    await shown;
  }
  const isShown = (kind: typeof SmallAlert | typeof RewardPanel) =>
    LayerManager.alertLayer.children.some((box) => box instanceof kind);
  expect([SmallAlert, RewardPanel].map(isShown)).toEqual([true, true]);
});

test('the preview lists each item of its pool once, and shows the currency bar again if it cannot open', async () => {
  // The leading comma skips the first group of the preview.
  const [, fairies, kings, clothes, things, roles] = previewOf(POOL.TREE).rewardArr;
  expect([fairies, kings, clothes, roles].map(({ length }) => length)).toEqual([15, 5, 30, 5]);
  expect(things.filter((id) => id === 9900001)).toHaveLength(1);
  const showCoinBox = vi.spyOn(UIManager, 'showCoinBox');
  // The mocked `open` rejects with `null`, and `preview` has to pass that on after it restores the
  // bar.
  await expect(show.preview()).rejects.toBeNull();
  expect(showCoinBox).toHaveBeenCalledWith(screen);
});
