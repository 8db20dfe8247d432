/*
 * Brings lines into the family's chat from two sources: a queue of reminders, built once a day
 * from the tables and checked every second, and the server's notices, posted as they arrive. Both
 * end in post, which builds a chat message on the device and raises it as an event.
 */
import { ChatType } from '#clientCore/chat/ChatManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import type { MapBean } from '#clientCore/map/MapBean';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import * as xls from '#core/xls/xls';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { isSameDay } from '#rules/familyActivity';
import { fillMarks, type NoticeInfo, remindersAfter } from './familyNotices';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.FAKE_SYSTEM_MESSAGE_NOTICE]: [line: pb.chat_msg_t];
  }
}

const TICK = 1000;

/** Posts the reminders of the day's activity, and the server's notices, in the family's channel. */
export class FamilyActivityNoticeBean implements MapBean {
  private queue: NoticeInfo[] = [];
  /**
   * The time at which the queue was built. The initial 0 makes the first tick build it.
   */
  private queuedAt = 0;

  async start(): Promise<void> {
    // The tables must be there before the first tick and the first notice, as both read them
    // directly.
    await Promise.all([xls.load('familyActivity'), xls.load('familyActivityAlert'), xls.load('familyAlert')]);
    this.tick();
    timer.loop(TICK, this, this.tick);
    net.listen(pb.sc_family_channel_sys_notify, this, this.onNotice);
  }

  private tick(): void {
    const now = serverTime();
    if (!isSameDay(now, this.queuedAt)) {
      const [week, alerts] = [xls.get('familyActivity'), xls.get('familyActivityAlert')];
      this.queue = remindersAfter(now, week.getValues(), alerts.getValues());
      this.queuedAt = now;
    }
    // Both filters use the same `now`, so each reminder is either due or kept, never both.
    const due = this.queue.filter(({ time }) => time <= now);
    this.queue = this.queue.filter(({ time }) => time > now);
    if (due.length > 0 && FamilyMgr.ins.checkInFamily()) void this.remind(due.reverse());
  }

  private async remind(due: readonly NoticeInfo[]): Promise<void> {
    // The reminders have already left the queue, so they are dropped if there are no activities.
    if (await FamilyMgr.ins.hasActivities()) for (const notice of due) this.post(notice);
  }

  private onNotice({ id, params }: pb.sc_family_channel_sys_notify): void {
    const content = xls.get('familyAlert').get(id)?.content ?? '';
    this.post({ time: serverTime(), msg: fillMarks(content, params) });
  }

  private post({ time, msg }: NoticeInfo): void {
    // Checked again because the player may have left the family while remind was waiting.
    if (msg === '' || !FamilyMgr.ins.checkInFamily()) return;
    const line = new pb.chat_msg_t({
      chatType: ChatType.FAMILY,
      recvUid: LocalInfo.uid,
      sendNick: '家族公告',
      content: msg,
      sendTime: time,
    });
    EventManager.event(globalEvent.FAKE_SYSTEM_MESSAGE_NOTICE, line);
  }
}
