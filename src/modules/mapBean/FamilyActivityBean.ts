import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import type { MapBean } from '#clientCore/map/MapBean';
import { cleanUp } from '#core/base/lifetime';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { BaseBuild, MEMBER_NEWS } from '#rules/family';
import { ACTIVITY, ANNOUNCED, isSameDay } from '#rules/familyActivity';
import { FamilyPickItemBean } from './FamilyPickItemBean';
import { FamilyQABean } from './FamilyQABean';

interface ActivityBean {
  start(record: pb.FamilyActivity): unknown;
  destory(): void;
}

const BEANS: Record<number, (new () => ActivityBean) | undefined> = {
  [ACTIVITY.QUIZ]: FamilyQABean,
  [ACTIVITY.PICKING]: FamilyPickItemBean,
};
const TICK = 500;

const hasGarden = () => FamilyMgr.ins.getBuildLevel(BaseBuild.GARDEN) > 0;

/** Starts each of the day's activities on the family's map when its time comes. */
export class FamilyActivityBean implements MapBean {
  /** The activities that have not been started yet. */
  private coming: pb.FamilyActivity[] = [];
  private beans: ActivityBean[] = [];
  /** The last request for the activities. Replies to earlier requests are ignored. */
  private lastRequest?: object;
  /** The time of the last request, in seconds. */
  private requestedAt = 0;
  private hadGarden = false;
  private isDestroyed = false;

  start(): void {
    // Stop as soon as the player leaves. The map's objects are only destroyed when the next map is ready, with the
    // avatar on it.
    EventManager.on('leaving_map', this, this.destory);
    // An expelled player stays on the map until they have read the notice.
    net.listen(pb.sc_family_member_notify, this, ({ type }) => {
      if (type === MEMBER_NEWS.EXPELLED) this.destory();
    });
    // After sleep, a device may receive the end of a round that it has not started. Its list of activities is then out
    // of date.
    net.listen(pb.sc_notify_family_activity_finish, this, ({ activity }) => {
      if (this.coming.some(({ eventId }) => eventId === activity?.eventId)) void this.loadActivities();
    });
    EventManager.on(globalEvent.UPDATE_FAMILY_BUILD, this, this.checkGarden);
    timer.loop(TICK, this, this.tick);
    void this.loadActivities();
  }

  destory(): void {
    this.isDestroyed = true;
    cleanUp(this);
    EventManager.offAllCaller(this);
    timer.clearAll(this);
    this.stopBeans();
  }

  /** Loads the activities again when the family opens its garden, as they start on the same day. */
  private checkGarden(): void {
    if (!this.hadGarden && hasGarden()) void this.loadActivities();
  }

  private async loadActivities(): Promise<void> {
    const request = new pb.cs_get_family_activity_info();
    this.lastRequest = request;
    this.requestedAt = serverTime();
    this.hadGarden = hasGarden();
    this.stopBeans();
    const { activities } = await net.sendAndWait(request);
    if (this.isDestroyed || request !== this.lastRequest) return;
    this.coming = activities.filter(({ endTime }) => endTime > serverTime());
    this.tick();
  }

  private tick(): void {
    const now = serverTime();
    // A device that has slept may have missed a whole round.
    if (!isSameDay(now, this.requestedAt) || this.coming.some(({ endTime }) => endTime <= now)) {
      void this.loadActivities();
      return;
    }
    const due = this.coming.filter(({ startTime }) => startTime - ANNOUNCED <= now);
    this.coming = this.coming.filter((record) => !due.includes(record));
    for (const record of due) this.startBean(record);
  }

  private startBean(record: pb.FamilyActivity): void {
    const Bean = BEANS[record.eventId];
    if (!Bean) return;
    const bean = new Bean();
    this.beans.push(bean);
    bean.start(record);
  }

  private stopBeans(): void {
    this.coming = [];
    for (const bean of this.beans.splice(0)) bean.destory();
  }
}
