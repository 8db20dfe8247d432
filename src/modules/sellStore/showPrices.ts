import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import type { ViewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import type { Image } from '#engine/Image';
import type { Label } from '#engine/Label';
import type { PriceRenderUI } from '#ui/sellStore/PriceRenderUI';
import { SellStoreModel, type StoreEntry } from './SellStoreModel';

type PriceBox = ViewOf<typeof PriceRenderUI>;

/** The space between two prices. */
const GAP = 12;
/** How much lower a price is placed if it is not reduced, as nothing is under it then. */
const SINK = 10;

/** Fills a cell's price boxes. Under a reduced price, shows the price without the discount. */
export function showPrices(
  cell: { boxPrice_0: PriceBox; boxPrice_1: PriceBox },
  { clothId, cost }: StoreEntry,
): void {
  const prices = SellStoreModel.instance.calcuFinalPriceById(clothId);
  for (const [index, box] of [cell.boxPrice_0, cell.boxPrice_1].entries()) {
    const price = prices[index];
    box.visible = price !== undefined;
    if (!price) continue;
    box.imgIcon.skin = ItemsInfo.getItemIconUrl(price.v1);
    box.txtPrice.text = price.v2;
    box.txtOriPrice.text = cost[index].v2;
    box.imgDiscount.width = box.txtOriPrice.width + 4;
    box.boxOriPrice.visible = price.v2 !== cost[index].v2;
    box.imgIcon.y = box.txtPrice.y = box.boxOriPrice.visible ? 0 : SINK;
    const former = box.boxOriPrice.visible ? box.txtOriPrice.x + box.txtOriPrice.width : 0;
    box.width = Math.max(box.txtPrice.x + box.txtPrice.width, former);
  }
  centre([cell.boxPrice_1, cell.boxPrice_0].filter(({ visible }) => visible));
}

/** Centres the boxes side by side in their cell. Each is as wide as its number. */
function centre(boxes: readonly PriceBox[]): void {
  let x = -boxes.reduce((sum, { width }) => sum + width + GAP, -GAP) / 2;
  for (const box of boxes) {
    box.centerX = x + box.width / 2;
    x += box.width + GAP;
  }
}

/** Fills each line with an icon and an amount. Lines that are not needed are hidden. */
export function showAmounts(amounts: readonly xls.pair[], ...lines: [Image, Label][]): void {
  for (const [index, [icon, label]] of lines.entries()) {
    const amount = amounts[index];
    icon.visible = amount !== undefined;
    if (!amount) continue;
    icon.skin = ItemsInfo.getItemIconUrl(amount.v1);
    label.text = amount.v2;
  }
}
