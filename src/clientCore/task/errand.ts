import * as alert from '#clientCore/alert/alert';
import { type ItemCell, showItems } from '#clientCore/alert/itemViews';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { bindList } from '#core/component/bindList';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Image } from '#engine/Image';
import type { Label } from '#engine/Label';
import type { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import { pb } from '#pb';
import { DELIVER } from '#rules/task';
import type { GoodsRowUI } from '#ui/commonUI/errandParts';
import { INK } from '#ui/commonUI/text';

// Shared parts of the panels for favour tasks and for random events.

type GoodsRow = ViewOf<typeof GoodsRowUI>;

interface Goods {
  id: number;
  verb: string;
  needed: number;
  credited: number;
}

const ROWS_IN_VIEW = 3;

export const nameOfRole = (roleId: number) => xls.get('characterId').get(roleId)?.name ?? '';

export function showCharacter(panel: { ico: Image; imgRole: Image; txName: Label }, roleId: number): void {
  panel.ico.skin = pathConfig.getRoleIcon(roleId);
  panel.imgRole.skin = pathConfig.getRoleUI(roleId);
  panel.txName.text = nameOfRole(roleId);
}

export function showRewards(list: List<ItemCell>, rewards: readonly { id: number; cnt: number }[]): void {
  list.repeatX = rewards.length;
  showItems(list, rewards);
}

export function showDone(panel: { imgSuc: Sprite; btnGo: Sprite; btnGet: Sprite }, isDone: boolean): void {
  panel.imgSuc.visible = isDone;
  panel.btnGo.visible = panel.btnGet.disabled = !isDone;
}

/** Plays a task's story. Resolves with the player's choices, or with null if the story cannot be played. */
export async function playStory(task: { taskId: number; storyId: number }): Promise<number[] | null> {
  if (task.storyId === 0) {
    alert.showFWords(`剧情好感度任务${task.taskId}未配置剧情^_^`);
    return null;
  }
  if (GlobalConfig.isStoryPlaying) return null;
  return new Promise((resolve) => AnimateMovieManager.showAnimateMovie(String(task.storyId), null, resolve));
}

/** Fills the rows of a task that asks for items. `go` opens the place where the player can get an item. */
export function showGoods(
  list: List<GoodsRow>,
  taskGoods: readonly xls.triple[],
  creditedOf: (itemId: number) => number,
  go: (itemId: number) => unknown,
): void {
  const goods = taskGoods.map(({ v1: kind, v2: id, v3: needed }) => ({
    id,
    verb: kind === DELIVER ? '交付' : '收获',
    needed,
    credited: creditedOf(id),
  }));
  bindList(list, {
    render: showRow,
    taps: { buy: (row) => row && buyMissing(row), go: (row) => row && go(row.id) },
    isDeliberate: true,
  }).array = Array.from({ length: Math.max(ROWS_IN_VIEW, goods.length) }, (_, row) => goods[row] ?? null);
}

const missingOf = ({ needed, credited }: Goods) => Math.max(0, needed - credited);
const costOf = (goods: Goods) => missingOf(goods) * xls.get('materialBag').get(goods.id)!.buy;

function showRow(row: GoodsRow, goods: Goods | null): void {
  row.board.visible = !goods;
  row.box.visible = Boolean(goods);
  if (!goods) return;
  const { id, verb, needed, credited } = goods;
  const lacks = missingOf(goods) > 0;
  row.ico.skin = ItemsInfo.getItemIconUrl(id);
  row.txDesc.text = `${verb}${needed}个${ItemsInfo.getItemName(id)}`;
  row.txCount.text = `${credited}/${needed}`;
  row.txCount.color = lacks ? INK.bad : INK.good;
  row.buy.visible = row.go.visible = lacks;
  row.imgSuc.visible = !lacks;
  row.imgLeaf.skin = ItemsInfo.getItemIconUrl(MoneyManager.LEAF_MONEY_ID);
  row.txCost.text = `x${costOf(goods)}`;
}

/**
 * Buys the missing items. The button is dimmed until the returned promise settles. By then, the new counts have
 * arrived, so a second tap does not pay again.
 */
function buyMissing(goods: Goods): Promise<unknown> | undefined {
  const request = new pb.cs_user_buy_item({ itemId: goods.id, itemCnt: missingOf(goods) });
  return alert.useLeaf(costOf(goods), () => net.sendAndWait(request));
}
