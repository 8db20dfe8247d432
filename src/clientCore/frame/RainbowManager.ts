/*
 * Takes the rainbow state and item notices that the server pushes. New state goes into
 * `LocalInfo.rainbowInfo` and is then announced with `CHECK_RAINBOW`, while items are shown at
 * once. State obtained some other way enters through `catchUp`, which joins the same path.
 */
import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { Point } from '#engine/Point';
import { stage } from '#engine/stage';
import { pb } from '#pb';

const RAINBOW = 3;
/** Seconds by which the countdown may differ from the server's. */
const TOLERANCE = 5;

/** The rainbow time, in which harvests bring surprises. */
export class RainbowManager {
  static setup(): void {
    net.listen(pb.sc_rainbow_enable_notify, RainbowManager, RainbowManager.onEnable);
    net.listen(pb.sc_rainbow_item_info_notify, RainbowManager, RainbowManager.onItems);
  }

  /** What is known already changes nothing. */
  static catchUp(info: pb.RainbowInfo): void {
    // Only the durations are compared: with 60 stored, 65 is ignored and 66 is taken over.
    if (Math.abs(info.duration - LocalInfo.rainbowInfo.duration) > TOLERANCE) RainbowManager.onEnable(info);
  }

  private static onEnable(info: pb.RainbowInfo | pb.sc_rainbow_enable_notify): void {
    // Stored before the event goes out, so that its handlers can read the new state.
    LocalInfo.rainbowInfo.updateInfo(info);
    EventManager.event(globalEvent.CHECK_RAINBOW);
  }

  private static onItems({ item }: pb.sc_rainbow_item_info_notify): void {
    const centre = new Point(stage.width / 2, stage.height / 2);
    for (const { id, cnt } of item) alert.showSpecialItem(id, cnt, centre, RAINBOW);
  }
}
