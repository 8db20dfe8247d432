import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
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
  /** The count is needed, not given: it reads "owned/count", coloured by whether that is enough. */
  needed?: boolean;
  /** It comes in place of what is owned already. */
  isExchanged?: boolean;
  /** Whether a tap shows the item's tip, as it does unless told otherwise. */
  tip?: boolean;
}

const ownedOf = (id: number) =>
  MoneyManager.checkIsMoney(id) ? MoneyManager.getNumById(id) : ItemsInfo.getItemNum(id);

/** Fills an item cell. Without a count it shows none. */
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

/** Fills a cost line, in red where the player has too little. */
export function showCost(line: ViewOf<typeof CostLineUI>, id: number, price: number): void {
  line.imgIcon.skin = ItemsInfo.getItemIconUrl(id);
  line.txtNum.text = price;
  line.txtNum.color = ownedOf(id) >= price ? INK.plain : INK.bad;
  ToolTip.addTips(line, { id });
}
