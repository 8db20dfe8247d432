/*
 * Lists the packs of `NEWBIE_PACKS` and starts a payment when an undelivered one is tapped. The
 * window does not update itself after `buy`: it waits for the event `NEWBIE_GET_REWARD`, then
 * draws the cells again and closes once every pack is delivered.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { isDelivered, NEWBIE_PACKS } from '#clientCore/recharge/packs';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { globalEvent } from '#core/event/globalEvent';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { FAIRY, SUIT } from '#rules/newbieGift';
import { NewbieGiftModuleUI } from '#ui/newbieGift/NewbieGiftModuleUI';
import type { NewbieRwdRenderUI } from '#ui/newbieGift/NewbieRwdRenderUI';

const SUIT_PACK = 19;

/** Sells five packs for new players. Each is sold once, for money. */
export class NewbieGiftModule extends viewOf(NewbieGiftModuleUI) {
  private readonly packs = this.bindList(this.list, {
    render: showPack,
    // A tap on a reward shows its tip, and must not start a payment.
    taps: { list: () => {} },
    onTap: buy,
    isDeliberate: true,
  });

  override init(): void {
    this.imgSuit.skin = `newbieGift/suit${LocalInfo.sex}.png`;
    // Delivered packs count as 1 and the others as 0, so those still for sale come first. Sorting
    // a copy matters, because `showPack` takes picture numbers from the order of `NEWBIE_PACKS`.
    this.packs.array = NEWBIE_PACKS.toSorted((a, b) => Number(isDelivered(a)) - Number(isDelivered(b)));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnDetail_0, () => ModuleManager.open('rewardDetail.PreviewModule', SUIT));
    this.onClick(this.btnDetail_1, () => ModuleManager.open('rewardDetail.PreviewModule', FAIRY));
    this.onEvent(globalEvent.NEWBIE_GET_REWARD, this.onDelivery);
  }

  private onDelivery(): void {
    // Cells keep their places here, as the sorting is done only in `init`.
    this.packs.refresh();
    if (NEWBIE_PACKS.every(isDelivered)) this.destroy();
  }
}

function showPack(cell: ViewOf<typeof NewbieRwdRenderUI>, productId: number): void {
  const product = RechargeManager.getShopInfo(productId)!;
  const forSex = productId === SUIT_PACK ? `_${LocalInfo.sex}` : '';
  // The pack at index 2 uses `item3`, wherever sorting has put its cell. The suit pack also has a
  // picture for each sex.
  cell.imgBg.skin = `newbieGift/item${NEWBIE_PACKS.indexOf(productId) + 1}${forSex}.png`;
  const rewards = RechargeManager.rewardsOf(productId);
  cell.imgGet.visible = isDelivered(productId);
  cell.imgOwned.visible = !isDelivered(productId) && rewards.some(({ isExchanged }) => isExchanged);
  cell.imgPrice.gray = isDelivered(productId);
  cell.txtPrice.value = product.cost;
  showItems(cell.list, rewards);
}

async function buy(productId: number): Promise<void> {
  // A delivered pack stays in the list and can still be tapped, so this check prevents a second
  // payment.
  if (!isDelivered(productId)) await RechargeManager.buy(productId);
}
