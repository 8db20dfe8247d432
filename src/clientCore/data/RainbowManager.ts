import { EFFECT } from '#clientCore/alert/SpecialItem';
import { showRareItems } from '#clientCore/alert/showRareItems';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { LocalInfo } from './LocalInfo';

/**
 * Accepted difference between the countdowns of the client and the server, in seconds. A larger difference is
 * corrected.
 */
const TOLERANCE = 5;

/** Handles the rainbow time, during which a harvest can bring extra items. */
export class RainbowManager {
  static setup(): void {
    net.listen(pb.sc_rainbow_enable_notify, RainbowManager, RainbowManager.onEnable);
    net.listen(pb.sc_rainbow_item_info_notify, RainbowManager, RainbowManager.onItems);
  }

  /** Corrects the client's rainbow time if it differs from the server's. This can happen after a lost connection. */
  static catchUp(info: pb.RainbowInfo): void {
    if (Math.abs(info.duration - LocalInfo.rainbowInfo.duration) > TOLERANCE) RainbowManager.onEnable(info);
  }

  private static onEnable(info: pb.RainbowInfo | pb.sc_rainbow_enable_notify): void {
    LocalInfo.rainbowInfo.updateInfo(info);
    EventManager.event(globalEvent.CHECK_RAINBOW);
  }

  private static onItems({ item }: pb.sc_rainbow_item_info_notify): void {
    showRareItems(item, EFFECT.RAINBOW);
  }
}
