/*
 * Shows a banner for one quiz activity and keeps it in step with the server clock. A fast timer
 * redraws it from the stored `info`, while a slower one fetches the number of people into `info`
 * and redraws too, as does the finish message after replacing `info`. Counting pauses while the
 * quiz screen is open. `destory` stops both timers and drops the banner, after which `refresh`
 * does nothing.
 */
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { cleanUp } from '#core/base/lifetime';
import { onClick } from '#core/component/onClick';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import * as res from '#core/res/res';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { JOIN_WINDOW } from '#rules/familyActivity';
import { FamilyQABeanUI } from '#ui/familyQABean/FamilyQABeanUI';
import { showBanner } from './showBanner';

const REFRESH = 500;
const HEAD_COUNT = 5000;

/** The quiz's banner on the family's map, which counts down and leads to the quiz. */
export class FamilyQABean {
  private info!: pb.FamilyActivity;
  private banner?: ViewOf<typeof FamilyQABeanUI>;
  private isDestroyed = false;

  async start(info: pb.FamilyActivity): Promise<void> {
    this.info = info;
    net.listen(pb.sc_notify_family_activity_finish, this, this.onFinish);
    await res.load('atlas/familyQABean.atlas');
    // The map may be left while the atlas loads. Without this check a banner and a timer would
    // appear after `destory` had already cleaned up.
    if (this.isDestroyed) return;
    this.banner = showBanner(new (viewOf(FamilyQABeanUI))(), 'quizBanner');
    onClick(this.banner.btnJoin, this, this.join);
    onClick(this.banner.btnWatch, this, this.join);
    timer.loop(REFRESH, this, this.refresh);
    this.startCounting();
    this.refresh();
  }

  destory(): void {
    this.isDestroyed = true;
    cleanUp(this);
    timer.clearAll(this);
    this.banner?.dispose();
    this.banner = undefined;
  }

  private refresh(): void {
    const { banner } = this;
    if (!banner) return;
    const { startTime, endTime, people } = this.info;
    const now = serverTime();
    const wait = startTime - now;
    banner.visible = now <= endTime && !MapInfo.mapEditState;
    banner.txtTitle.text = wait > 0 ? '家族答题即将开始' : '家族答题正在进行中';
    // Joining is offered from `JOIN_WINDOW` before the start, inclusive, up to but not including
    // the start. Before and after that the watch box takes its place, so exactly one box shows.
    banner.boxJoin.visible = wait > 0 && wait <= JOIN_WINDOW;
    banner.boxWatch.visible = !banner.boxJoin.visible;
    banner.txtTime.text = StringUtils.getDateStr(Math.max(0, wait));
    banner.txtNum1.text = people;
    banner.txtNum2.text = people;
  }

  private onFinish({ activity }: pb.sc_notify_family_activity_finish): void {
    this.info = activity!;
    this.refresh();
  }

  private startCounting(): void {
    // The quiz screen can close after the bean is gone, and must not restart the timer then.
    if (!this.isDestroyed) timer.loop(HEAD_COUNT, this, this.countHeads);
  }

  /**
   * Updates the number of people in the quiz. The request is silent, as it fails if the player has just been expelled.
   */
  private async countHeads(): Promise<void> {
    if (!this.banner?.visible) return;
    const { people } = await net.sendAndWait(new pb.cs_get_family_answer_activity_info(), true);
    this.info.people = people;
    this.refresh();
  }

  private async join(): Promise<void> {
    timer.clear(this, this.countHeads);
    const screen = await ModuleManager.open('familyQA.FamilyQAModule', this.info.startTime).catch(() => null);
    // A screen that failed to open sends no close event, so counting resumes at once.
    if (screen) screen.once(Events.CLOSE, this, this.startCounting);
    else this.startCounting();
  }
}
