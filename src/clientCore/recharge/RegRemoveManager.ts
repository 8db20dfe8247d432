import type { VelaButton } from '#core/component/VelaButton';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import { pb } from '#pb';

/** Keys of offers that a player can use only once. The button of a used offer is removed for good. */
export const REG_ENUM = { FIRST_RECHARGE_GIFT: 1 } as const;

const DONE = 1;

/** Removes buttons once the player has used up the offer that they lead to. */
export class RegRemoveManager {
  private static readonly buttons = new HashMap<VelaButton>();

  static setup(): void {
    RegRemoveManager.buttons.clear();
    EventManager.on(globalEvent.REG_REMOVE, RegRemoveManager, RegRemoveManager.onReg);
  }

  static async onReg(key: number, button: VelaButton): Promise<void> {
    if (key !== REG_ENUM.FIRST_RECHARGE_GIFT) return;
    RegRemoveManager.buttons.add(key, button);
    const request = new pb.cs_get_first_recharge_gift_info();
    const gift = await net.sendAndWait(request).catch(() => null);
    if (gift?.buyStatus !== DONE || gift.rewardStatus !== DONE) return;
    if (RegRemoveManager.buttons.get(key) === button) RegRemoveManager.buttons.remove(key);
    button.destory();
  }

  static remove(key: number): void {
    RegRemoveManager.buttons.remove(key)?.destory();
  }
}
