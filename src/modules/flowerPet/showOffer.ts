import { showItems } from '#clientCore/alert/itemViews';
import { toItems } from '#clientCore/data/rewardsOf';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { CARD_DAYS, nextCard, PetCard, productOfCard } from '#rules/flowerPet';
import type { PrivilegePanelUI } from '#ui/flowerPet/panel/PrivilegePanelUI';

/** The year card is next, and its first purchase brings a suit. */
export const isYearCardPromoted = () =>
  FlowerPetInfo.petType === PetCard.SEASON && !FlowerPetInfo.checkBuyHistory(PetCard.YEAR);

/** What the daily chest of a card holds, or that of the free pet at a level. */
export const chestOf = (card: number, level = 0) => toItems(FlowerPetInfo.getRewards(card, level) ?? []);

/** Fills the panel with the card that the player may buy next. */
export function showOffer(panel: ViewOf<typeof PrivilegePanelUI>): void {
  const card = nextCard(FlowerPetInfo.petType);
  const { name, privilegeDes } = xls.get('babyPay').get(card)!;
  const { cost } = RechargeManager.getShopInfo(productOfCard(card))!;
  showItems(panel.list, chestOf(card));
  panel.txPrice.text = FlowerPetInfo.petType === PetCard.YEAR ? '续费' : `￥${cost}`;
  panel.txTitle.text = `${name}特权`;
  panel.txPrivilege.text = privilegeDes;
  panel.txTime.text = CARD_DAYS[card];
  panel.imgExtra.visible = isYearCardPromoted();
  panel.boxDes.visible = !isYearCardPromoted();
}
