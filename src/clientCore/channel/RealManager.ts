import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { midnightOf } from '#rules/day';
import { reasonNotToPay, reasonToStop } from '#rules/minors';
import { ChannelConfig } from './ChannelConfig';
import { NativeMgr } from './NativeMgr';
import { ServerManager } from './ServerManager';

/** Applies the rules for minors: how long they may play, and how much they may pay. */
export class RealManager {
  static readonly ins = new RealManager();
  /** Amount in yuan that the player has paid this month. */
  payCount = 0;
  /** Seconds that the player has played today before `enteredAt`. */
  private todayOnline = 0;
  /** Server time in seconds of the login, or of the last call of `excludeSilence`. */
  private enteredAt = 0;
  private isLeaving = false;

  /** Called after the login, with the playing time of today and the payments of this month. */
  setInfo({ todayOnline, payCount, curTimestamp }: pb.sc_gateway_enter_server): void {
    this.todayOnline = todayOnline;
    this.payCount = payCount;
    this.enteredAt = curTimestamp;
    EventManager.on('silence_ended', this, this.excludeSilence);
  }

  /** Whether the player may go on playing. If not, shows a box with the reason, whose only button leaves the game. */
  checkPlayGame(): boolean {
    if (this.isLeaving) return false;
    const now = ServerManager.curServerTime;
    const hour = new Date(now * 1000).getHours();
    const played = this.playedToday(now, net.silence());
    const reason = reasonToStop(LocalInfo.age, hour, played, isHoliday(midnightBefore(now)));
    if (!reason) return true;
    this.isLeaving = true;
    // Close the connection. Otherwise, the open page would count as playing time, even on the next day.
    ServerManager.leave();
    alert.showSmall(reason, {
      btnType: alert.Btn_Type.ONLY_SURE,
      clickMaskClose: false,
      needClose: false,
      layer: LayerManager.systemLayer,
      callBack: { funArr: [leaveGame] },
    });
    return false;
  }

  private playedToday(now: number, silence: number): number {
    const midnight = midnightBefore(now);
    const before = this.enteredAt < midnight ? 0 : this.todayOnline;
    return before + Math.max(0, now - silence / 1000 - Math.max(this.enteredAt, midnight));
  }

  /**
   * Called when a message arrives after a long time without messages. This time, `silence` in milliseconds, does not
   * count as playing time.
   */
  private excludeSilence(silence: number): void {
    const now = ServerManager.curServerTime;
    this.todayOnline = this.playedToday(now, silence);
    this.enteredAt = now;
  }

  /** Whether the player may pay this amount in yuan now. If not, shows the reason. */
  checkRecharge(cost: number): boolean {
    const reason = reasonNotToPay(LocalInfo.age, cost, this.payCount);
    if (reason) alert.showFWords(reason);
    return !reason;
  }
}

const midnightBefore = (seconds: number) => new Date(seconds * 1000).setHours(0, 0, 0, 0) / 1000;

function isHoliday(midnight: number): boolean {
  const holidays = xls.get('holidayInfo')?.getValues() ?? [];
  const today = midnight * 1000;
  return holidays.some(({ dateInfo }) => midnightOf(dateInfo) === today);
}

/** Closes the app or reloads the page. Only the apps of aggregator channels can close themselves. */
function leaveGame(): void {
  if (ChannelConfig.aggregatorChannel) NativeMgr.instance.exit();
  else void alert.reloadPage();
}
