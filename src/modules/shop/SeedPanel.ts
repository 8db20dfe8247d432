import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { seedRenderUI } from '#ui/shop/render/seedRenderUI';
import { showMaker } from './cards';
import type { ShopItemData } from './ShopItemData';
import { type PageView, ShopPage } from './ShopPage';

type SeedRender = ViewOf<typeof seedRenderUI>;

/** The page of seeds. The player can buy any number of each. */
export class SeedPanel extends ShopPage<SeedRender> {
  constructor(view: PageView) {
    super(view, viewOf(seedRenderUI));
  }

  /** Opens the purchase dialog for a seed, or for the first seed if the shop does not sell that one. */
  showDirectBuy(seedId: number): void {
    this.offer(this.rows.find(({ itemId }) => itemId === seedId) ?? this.rows[0]);
  }

  protected render(card: SeedRender, row: ShopItemData): void {
    const flowerId = SeedFlowerRelateConf.getRelateID(row.itemId)!;
    card.mcSeedImage.skin = pathConfig.getSeedIconPath(flowerId);
    showMaker(card, row, flowerId);
  }

  protected onBuy(row: ShopItemData): void {
    guide.reportAction('seedBuyClick');
    this.offer(row);
  }

  private offer(row: ShopItemData): void {
    this.askCount(row, ItemsInfo.getItemNum(row.itemId), () => guide.reportState('seedBuySucc'));
  }
}
