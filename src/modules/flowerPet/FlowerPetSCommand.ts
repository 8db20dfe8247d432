/*
 * Wraps the requests about the flower pet, each as a promise that settles with the server's reply.
 * The simple ones only pass the reply on, and the caller must show any gifts in it. Taking the
 * chest and buying a card show their gifts here, and the follow setting also updates the local
 * state and the player's figure.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { requestOwnBaseInfo } from '#clientCore/data/requestOwnBaseInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { replyOrDone } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { pb } from '#pb';
import { CHEST_WAITS, nextCard, productOfCard } from '#rules/flowerPet';

export function showGifts(items: readonly pb.Item[]): void {
  // An empty list opens no reward window, so callers need not check.
  if (items.length > 0) alert.showReward(GoodsInfo.createArray(items));
}

/** Sends the pet's requests, and applies the replies even if the pet's screen has closed. */
export class FlowerPetSCommand {
  static readonly ins = new FlowerPetSCommand();

  interactivePet(type: number): Promise<pb.sc_flower_baby_interaction> {
    return net.sendAndWait(new pb.cs_flower_baby_interaction({ type }));
  }

  getInteractiveTime(): Promise<pb.sc_get_flower_baby_interactive_time> {
    return net.sendAndWait(new pb.cs_get_flower_baby_interactive_time());
  }

  async hasChest(): Promise<boolean> {
    const { flag } = await net.sendAndWait(new pb.cs_get_flower_baby_reward_status());
    // A flag of 0 means that the chest can still be taken.
    return flag === 0;
  }

  async getRewards(): Promise<void> {
    const { rewardInfo } = await net.sendAndWait(new pb.cs_get_flower_baby_reward());
    showGifts(rewardInfo);
    void RedPoint.reqRedPointRefresh(CHEST_WAITS);
  }

  async setFollow(flag: number): Promise<void> {
    // If the reply is lost, the player's base info tells whether the server already holds the
    // wanted flag.
    const isDone = async () => (await requestOwnBaseInfo()).babyFollow === flag;
    await replyOrDone(net.sendAndWait(new pb.cs_set_flower_baby_follow({ flag })), isDone);
    // The local state changes only after the wait above, so a failure leaves it as it was.
    FlowerPetInfo.followStatus = flag;
    PeopleManager.getInstance().player.showFlowerPet(flag === 1);
  }

  /**
   * Buys the next card, and shows its gifts. The server sends the card in another message, which `FlowerPetInfo`
   * handles.
   */
  async buyNextCard(): Promise<void> {
    const { items, extItms } = await RechargeManager.pay(productOfCard(nextCard(FlowerPetInfo.petType)));
    showGifts([...extItms, ...items]);
  }
}
