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

/** Keeps the rules on how long minors may play and what they may pay. */
export class RealManager {
  static readonly ins = new RealManager();
  /** Yuan that the player has paid this month. */
  payCount = 0;
  /** Seconds played today before the player came, or came back. */
  private todayOnline = 0;
  private enteredAt = 0;
  private isLeaving = false;

  /** Takes up what the server knows of the player's day and month. */
  setInfo({ todayOnline, payCount, curTimestamp }: pb.sc_gateway_enter_server): void {
    this.todayOnline = todayOnline;
    this.payCount = payCount;
    this.enteredAt = curTimestamp;
    EventManager.on('server_back', this, this.leaveOut);
  }

  /** Whether play may go on. If not, a box says why, and its only button leaves the game. */
  checkPlayGame(): boolean {
    if (this.isLeaving) return false;
    const now = ServerManager.curServerTime;
    const hour = new Date(now * 1000).getHours();
    const played = this.playedToday(now, net.silence());
    const reason = reasonToStop(LocalInfo.age, hour, played, isHoliday(midnightBefore(now)));
    if (!reason) return true;
    this.isLeaving = true;
    // Else the page that stays open counts as play time, also that of the next day.
    ServerManager.leave();
    alert.showSmall(reason, {
      btnType: alert.Btn_Type.ONLY_SURE,
      clickMaskClose: false,
      needClose: false,
      layer: LayerManager.systemLayer,
      callBack: { funArr: [leave] },
    });
    return false;
  }

  private playedToday(now: number, silence: number): number {
    const midnight = midnightBefore(now);
    const before = this.enteredAt < midnight ? 0 : this.todayOnline;
    return before + Math.max(0, now - silence / 1000 - Math.max(this.enteredAt, midnight));
  }

  /** Time without the server is not play time. */
  private leaveOut(silence: number): void {
    const now = ServerManager.curServerTime;
    this.todayOnline = this.playedToday(now, silence);
    this.enteredAt = now;
  }

  /** Whether the player may pay that many yuan now; tells why not. */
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

/** Only the aggregator's apps can close themselves. */
function leave(): void {
  if (ChannelConfig.aggregatorChannel) NativeMgr.instance.exit();
  else location.reload();
}
