import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { bindList } from '#core/component/bindList';
import { StringUtils } from '#core/util/StringUtils';
import type { ViewOf } from '#core/view/viewOf';
import type { List } from '#engine/List';
import type { Item } from '#rules/owned';
import type { CostLineUI } from '#ui/commonUI/CostLineUI';
import type { RewardItemUI } from '#ui/commonUI/RewardItemUI';
import { INK } from '#ui/commonUI/text';
import { ToolTip } from './ToolTip';

export type ItemCell = ViewOf<typeof RewardItemUI>;

interface ItemLook {
  showName?: boolean;
  /** Shows `count` as a required number, as in "owned/count". The colour tells whether the player has enough. */
  needed?: boolean;
  /** Whether the player got this item instead of one that they already own. */
  isExchanged?: boolean;
  /** Whether a tap shows the item's tip. The default is true. */
  tip?: boolean;
}

const ownedOf = (id: number) =>
  MoneyManager.checkIsMoney(id) ? MoneyManager.getNumById(id) : ItemsInfo.getItemNum(id);

/** Fills an item cell. Shows no number if `count` is missing. */
export function showItem(cell: ItemCell, id: number, count?: number, look: ItemLook = {}): void {
  const { showName = false, isExchanged, needed = false, tip = true } = look;
  GlobalConfig.setRewardUI(cell, { id, cnt: count ?? 0, showName, isExchanged });
  cell.num.visible = count !== undefined;
  if (needed) cell.num.value = StringUtils.parseNumFontValue(ownedOf(id), count);
  if (tip) ToolTip.addTips(cell, { id });
  else ToolTip.removeTips(cell);
}

/** Fills a list of item cells. */
export function showItems(list: List<ItemCell>, items: readonly Item[], look?: ItemLook): void {
  bindList(list, {
    render: (cell, { id, cnt, isExchanged }: Item) => showItem(cell, id, cnt, { ...look, isExchanged }),
  });
  list.array = items;
}

/** Fills a line with a price. The price is red if the player has too little. */
export function showCost(line: ViewOf<typeof CostLineUI>, id: number, price: number): void {
  line.imgIcon.skin = ItemsInfo.getItemIconUrl(id);
  line.txtNum.text = price;
  line.txtNum.color = ownedOf(id) >= price ? INK.plain : INK.bad;
  ToolTip.addTips(line, { id });
}
