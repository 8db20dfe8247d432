/*
 * Draws an item's icon with a tip, and how many the player owns and needs. The amount is read
 * once, so call it again after a change.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import type { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import type { Image } from '#engine/Image';
import type { Label } from '#engine/Label';
import { INK } from '#ui/commonUI/text';

/** Shows the price of the next step as "owned/needed". */
export function showPrice(icon: Image, count: Label, { itemID, itemNum }: GoodsInfo): void {
  const owned = ItemsInfo.getItemNum(itemID);
  icon.skin = ItemsInfo.getItemIconUrl(itemID);
  count.text = `${owned}/${itemNum}`;
  // Owning exactly enough counts: 5/5 is plain, 4/5 is bad.
  count.color = owned >= itemNum ? INK.plain : INK.bad;
  ToolTip.addTips(icon, { id: itemID });
}
