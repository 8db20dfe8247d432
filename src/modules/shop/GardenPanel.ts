/*
 * Draws the cards for decorations and starts their purchase. `ShopPage` fills in the shared parts
 * of a card before it calls `render`, and it calls `onBuy` only for a card that is not locked.
 * `onBuy` then asks for a number, and the guide hears of the purchase only after it has succeeded.
 */
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { gardenRenderUI } from '#ui/shop/render/gardenRenderUI';
import type { ShopItemData } from './ShopItemData';
import { type PageView, ShopPage } from './ShopPage';

type GardenRender = ViewOf<typeof gardenRenderUI>;

/** The page of decorations. The player can buy any number of each. */
export class GardenPanel extends ShopPage<GardenRender> {
  constructor(view: PageView) {
    super(view, viewOf(gardenRenderUI));
  }

  override show(): void {
    super.show();
    this.list.scrollTo(0);
  }

  protected render(card: GardenRender, { itemId }: ShopItemData): void {
    card.mcDecImg.skin = pathConfig.getDecorationBigUI(itemId);
    card.numText.text = `已拥有${MapItemsInfoManager.instance.getAllDecorationNumByid(itemId)}`;
  }

  protected onBuy(row: ShopItemData): void {
    // This count comes from another look-up than the one on the card, so the two can differ.
    const stored = MapItemsInfoManager.instance.getPackageDecorationNumInById(row.itemId);
    this.askCount(row, stored, () => guide.reportAction('shopModuleDecBuyClick'));
  }
}
