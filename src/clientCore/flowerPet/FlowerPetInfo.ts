import { MoneyManager } from '#clientCore/data/MoneyManager';
import { requestOwnBaseInfo } from '#clientCore/data/requestOwnBaseInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { CARDS, PetCard, PetOccasion, petForm, petLevel } from '#rules/flowerPet';

const FEED = 0;

/**
 * The player's flower pet. Every player has a free pet. A card, bought for one month to one year, brings a better pet.
 */
export class FlowerPetInfo {
  /** The player's card: 0 none (free pet), 1 month card, 2 season card, 3 year card. */
  static petType = 0;
  /** End of the card, in seconds since 1970. It stays set after the card has ended. */
  static expireTime = 0;
  /** 1 when the pet follows its player. */
  static followStatus = 0;
  private static readonly bought = new Set<number>();

  /** Experience of the free pet. Pets that belong to a card have no levels. */
  static get freeExp(): number {
    return MoneyManager.petExp;
  }
  static set freeExp(exp: number) {
    MoneyManager.petExp = exp;
  }

  static initInfo(base: pb.UserBase): void {
    FlowerPetInfo.petType = base.babyVipType;
    FlowerPetInfo.expireTime = base.babyVipTime;
    FlowerPetInfo.followStatus = base.babyFollow;
    FlowerPetInfo.freeExp = base.babyFreeExp;
    net.listen(pb.sc_buy_flower_baby, FlowerPetInfo, FlowerPetInfo.onCard);
    EventManager.on('reconnected', FlowerPetInfo, FlowerPetInfo.catchUp);
  }

  /** Updates the card after a lost connection, because it may have started or ended meanwhile. */
  private static async catchUp(): Promise<void> {
    const base = await requestOwnBaseInfo();
    if (base.babyVipType !== FlowerPetInfo.petType || base.babyVipTime !== FlowerPetInfo.expireTime)
      FlowerPetInfo.onCard(base);
  }

  /** Stores a new card. The server may send one at any time, for example when a payment is delivered late. */
  private static onCard({ babyVipType, babyVipTime }: pb.sc_buy_flower_baby | pb.UserBase): void {
    FlowerPetInfo.petType = babyVipType;
    FlowerPetInfo.expireTime = babyVipTime;
    if (babyVipType !== PetCard.NONE) FlowerPetInfo.addBuyHistory(babyVipType);
    EventManager.event(globalEvent.FLOWER_PET_VIP_CHANGE_NOTICE);
  }

  /** Minutes between two feedings (`type` 0) or two strokings. `lv` matters only for the free pet. */
  static getCd(type: number, lv: number): number {
    const { petType } = FlowerPetInfo;
    const { eatCd, strokeCd } =
      petType === 0 ? xls.get('babyFree').get(lv)! : xls.get('babyPay').get(petType)!;
    return type === FEED ? eatCd : strokeCd;
  }

  static getLv(exp: number): number {
    return petLevel(xls.get('babyFree').getValues(), exp);
  }

  /** Contents of the daily chest, for a card or for the free pet at a level. */
  static getRewards(type: number, lv: number): xls.triple[] | undefined {
    const form = petForm(type, lv);
    const rows = xls.get('babyReward').getValues();
    return rows.find(({ content, babyType }) => content === PetOccasion.DAILY_CHEST && babyType === form)
      ?.reward;
  }

  /** Value of a privilege of the player's card, or 0 if the card does not have it. */
  static getPrivilegeByType(type: number): number {
    const card = xls.get('babyPay').get(FlowerPetInfo.petType);
    return card?.privilege.find(({ v1 }) => v1 === type)?.v2 ?? 0;
  }

  // ---- cards that the player has ever bought

  static async getBuyStatus(): Promise<void> {
    const { history } = await net.sendAndWait(new pb.cs_get_flower_baby_buy_history());
    FlowerPetInfo.bought.clear();
    for (const card of CARDS) if ((history >> (card - 1)) & 1) FlowerPetInfo.addBuyHistory(card);
  }

  static checkBuyHistory(card: number): boolean {
    return FlowerPetInfo.bought.has(card);
  }

  static addBuyHistory(card: number): void {
    FlowerPetInfo.bought.add(card);
  }
}
