/*
 * Draws one cell of a shop's shelves from the goods' row and their state for the player. `setInfo`
 * sets the visibility of the optional parts both ways, so a cell drawn again for other goods shows
 * nothing of the earlier ones.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { serverTime } from '#core/net/serverClock';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import { priceOf } from '#rules/commonShop';
import { DAY } from '#rules/day';
import { CommonShopItemUI } from '#ui/commonShop/CommonShopItemUI';
import type { CommonSingleData } from './CommonSingleData';

/** A reduced price is placed lower, to make room for the old price above it. */
const PRICE_Y = { plain: 170, reduced: 181 };

export class CommonShopItem extends viewOf(CommonShopItemUI) {
  setInfo(goods: CommonSingleData, isSoldOut: boolean, beginsShelf: boolean): void {
    const { isLock, xlsData } = goods;
    const { itemId, cost, privilege, vipDiscount } = xlsData;
    // The price of locked goods reads `???`, so their discount is hidden too.
    const isReduced = !isLock && vipDiscount < 1;
    this.imgShelf.visible = beginsShelf;
    this.imgLock.visible = isLock;
    this.boxDetail.visible = this.imgQuality.visible = !isLock;
    // For locked goods, the reason takes the place of the name.
    this.txtName.text = goods.lockText || ItemsInfo.getItemName(itemId);
    this.imgIcon.skin = isLock ? 'commonShop/spy.png' : ItemsInfo.getItemIconUrl(itemId);
    this.imgQuality.skin = `commonShop/quality_${ItemsInfo.getItemQuality(itemId) || 1}.png`;
    this.imgLImit.visible = goods.isNumLimit;
    this.imgFairyLevel.skin = privilege > 0 ? `commonShop/fairyLevel_${privilege}.png` : '';
    this.imgSoldOut.visible = isSoldOut;

    this.imgCost.skin = this.imgOldCost.skin = ItemsInfo.getItemIconUrl(cost.v1);
    this.txtPrice.text = isLock ? '???' : priceOf(xlsData);
    this.boxPrice.y = isReduced ? PRICE_Y.reduced : PRICE_Y.plain;
    this.boxDiscount.visible = isReduced;
    // The discount is shown in tenths of the price: 0.85 becomes 85 / 10, which reads 8.5折.
    this.txtDiscount.text = `${Math.round(vipDiscount * 100) / 10}折`;
    this.txtOldPrice.text = cost.v2;

    this.boxTime.visible = goods.isTimeLimit;
    // The sale may end while the cell is on display; the time then stays at 0.
    if (goods.isTimeLimit) this.showTimeLeft(Math.max(0, goods.endTime - serverTime()));
  }

  private showTimeLeft(left: number): void {
    // Part days are dropped: two and a half days read as 2.
    this.txtTime.text = left < DAY ? StringUtils.getDateStr(left) : `剩余：${Math.floor(left / DAY)}天`;
  }
}
