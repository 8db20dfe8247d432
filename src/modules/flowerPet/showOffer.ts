import { showItems } from '#clientCore/alert/itemViews';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { toItems } from '#clientCore/data/rewardsOf';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { CARD_DAYS, nextCard, PetCard, productOfCard } from '#rules/flowerPet';
import type { PrivilegePanelUI } from '#ui/flowerPet/panel/PrivilegePanelUI';

/** Whether the year card is the next one to buy, and its first purchase brings a gift. */
export const isYearCardPromoted = () =>
  FlowerPetInfo.petType === PetCard.SEASON && !FlowerPetInfo.checkBuyHistory(PetCard.YEAR);

/** The gift with the first year card: a suit, or heart petals if the player owns that suit. */
function giftOfYearCard() {
  const { extra } = RechargeManager.getShopInfo(productOfCard(PetCard.YEAR))!;
  const [gift] = expectedRewards(toItems(extra));
  return { ...gift, suit: xls.get('suits').get(gift.id) };
}

export const isSuitPromoted = () => isYearCardPromoted() && Boolean(giftOfYearCard().suit);

function describeGift(): string {
  const { id, cnt, suit } = giftOfYearCard();
  return suit ? `「${suit.name}」套装` : `${ItemsInfo.getItemName(id)}×${cnt}`;
}

/** The contents of the daily chest: for a card, or for the free pet at a level. */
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
  panel.txExtra.text = `加赠${describeGift()}`;
  panel.boxDes.visible = !isYearCardPromoted();
}
