/*
 * Draws the cards for workshops and buys one at a tap, without asking for a number. Workshops that
 * the player owns are removed in `setData`, so `sells` does not find them either.
 */
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { houseRenderUI } from '#ui/shop/render/houseRenderUI';
import { showMaker } from './cards';
import type { ShopItemData } from './ShopItemData';
import { type PageView, ShopPage } from './ShopPage';

type HouseRender = ViewOf<typeof houseRenderUI>;

/** The page of workshops. The player can buy each only once. */
export class HousePanel extends ShopPage<HouseRender> {
  constructor(view: PageView) {
    super(view, viewOf(houseRenderUI));
  }

  override setData(rows: ShopItemData[]): void {
    super.setData(rows.filter(({ itemId }) => !MapItemsInfoManager.instance.ownsWorkshop(itemId)));
  }

  protected render(card: HouseRender, row: ShopItemData): void {
    card.mcHouseImg.skin = pathConfig.getBuildingPath(row.itemId);
    showMaker(card, row, row.itemId);
  }

  protected async onBuy({ itemId }: ShopItemData): Promise<void> {
    // Waits for the server's reply, so a failed purchase is not reported to the guide.
    await this.buy(itemId, 1);
    guide.reportAction('buildingBuyClick');
  }
}
