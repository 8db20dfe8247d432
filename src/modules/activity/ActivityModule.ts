/*
 * Offers the activities that have not ended and loads each one's panel when its tab is first
 * chosen. `init` only notes the wanted id; `initOver` fills the tabs and opens the first panel,
 * and later taps also go through `choose`. There, `chosen` changes at once but `panel` only after
 * loading, so a slow load can finish without covering a newer choice. `offered` links tabs to
 * activities by position.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import type { BaseModule } from '#core/base/BaseModule';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { timer } from '#engine/timer';
import { ACTIVITY, RED_POINT } from '#rules/activity';
import { ActivityModuleUI } from '#ui/activity/ActivityModuleUI';
import { CloverPanel } from './CloverPanel';
import { LeafPanel } from './LeafPanel';
import { LvRewardPanel } from './LvRewardPanel';
import { SevenChallangePanel } from './SevenChallangePanel';
import { SigninPanel } from './SigninPanel';

interface Activity {
  id: number;
  Panel: new () => BaseModule;
  icon: string;
  redPoint: number;
}

const WHILE_GUIDED: Activity[] = [
  { id: ACTIVITY.SIGN_IN, Panel: SigninPanel, icon: 'activity/loginDaily.png', redPoint: RED_POINT.SIGN_IN },
  { id: ACTIVITY.LEVELS, Panel: LvRewardPanel, icon: 'activity/levelReward.png', redPoint: RED_POINT.LEVELS },
  { id: ACTIVITY.STAMINA, Panel: CloverPanel, icon: 'activity/clover.png', redPoint: RED_POINT.STAMINA },
];
/**
 * `tabs` has five entries, as many as this list. With a sixth running activity, `showTabs` would
 * fail at the missing tab.
 */
const ALL: Activity[] = [
  ...WHILE_GUIDED,
  {
    id: ACTIVITY.CHALLENGE,
    Panel: SevenChallangePanel,
    icon: 'activity/sevenDaily.png',
    redPoint: RED_POINT.CHALLENGE,
  },
  { id: ACTIVITY.GROW_PLAN, Panel: LeafPanel, icon: 'activity/leafCuit.png', redPoint: RED_POINT.GROW_PLAN },
];

const isOver = ({ id }: Activity) => SystemOpenManager.ins.checkActOver(id);

/**
 * The window of permanent activities, with a tab for each one that is running. It can be opened with the id of the
 * activity to show first.
 */
export class ActivityModule extends viewOf(ActivityModuleUI) {
  /** The panel that is visible. */
  panel?: BaseModule;
  private readonly tabs = [this.tab_0, this.tab_1, this.tab_2, this.tab_3, this.tab_4];
  /** The activities of the tabs, from the top. */
  private offered: Activity[] = [];
  private chosen?: Activity;
  private wanted?: number;
  /**
   * One panel per activity, made when its tab is first chosen. Hidden panels stay in `spCon` until the window closes.
   */
  private readonly panels = new Map<Activity, Promise<BaseModule>>();

  override init(activityId?: number): void {
    this.wanted = activityId;
  }

  override isAt(activityId?: number): boolean {
    return activityId === undefined || activityId === this.chosen?.id;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    // The activity is looked up at the tap, because `showTabs` can replace `offered` and move
    // activities to other tabs.
    for (const [slot, tab] of this.tabs.entries()) this.onClick(tab, () => this.choose(this.offered[slot]));
  }

  override initOver(): void {
    this.showTabs();
    // A wanted activity that has ended or is not offered gives way to the topmost one. If none is
    // offered, no panel opens.
    const first = this.offered.find(({ id }) => id === this.wanted) ?? this.offered[0];
    if (first) void this.choose(first);
  }

  override popupOver(): void {
    if (GlobalConfig.guideAutoPlay && guide.isRunning())
      timer.once(GlobalConfig.AUTO_PLAY, this, this.destroy);
  }

  override destroy(): void {
    super.destroy();
    guide.reportState('waitActivityModuleClose');
  }

  private showTabs(): void {
    this.offered = (guide.isRunning() ? WHILE_GUIDED : ALL).filter((activity) => !isOver(activity));
    for (const [slot, tab] of this.tabs.entries()) tab.visible = slot < this.offered.length;
    for (const [slot, { icon, redPoint }] of this.offered.entries()) {
      this.tabs[slot].btn.skin = icon;
      this.tabs[slot].btn.redPointArr = [redPoint];
    }
    // A tab may now stand for another activity, so the old marks are removed.
    this.markTab();
  }

  private markTab(marked?: Activity): void {
    for (const [slot, activity] of this.offered.entries())
      this.tabs[slot].bg.skin = activity === marked ? 'activity/tabOn.png' : 'activity/tabOff.png';
  }

  private async choose(activity: Activity): Promise<void> {
    // An activity can end while the window is open, so each tap checks again.
    if (isOver(activity)) {
      alert.showFWords('活动已经结束了');
      this.showTabs();
      return;
    }
    // Marks even the activity that is already chosen, since `showTabs` may have removed its mark.
    this.markTab(activity);
    if (activity === this.chosen) return;
    // Set before the wait, so that a second tap on a loading tab returns above and a later choice
    // of another tab is noticed below.
    this.chosen = activity;
    if (this.panel) this.panel.visible = false;
    // Stores the promise, not the finished panel: going back to a tab that still loads joins the
    // same load instead of making a second panel.
    if (!this.panels.has(activity)) this.panels.set(activity, this.makePanel(activity));
    const panel = await this.panels.get(activity)!.catch((reason) => {
      // Forget the choice, so that a tap on the same tab tries again.
      if (activity === this.chosen) this.chosen = undefined;
      throw reason;
    });
    // Another tab may have been chosen while this one loaded.
    if (activity !== this.chosen) return;
    this.panel = panel;
    panel.visible = true;
  }

  private async makePanel(activity: Activity): Promise<BaseModule> {
    const panel = this.spCon.addChild(new activity.Panel());
    panel.name = activity.Panel.name;
    panel.visible = false;
    panel.init();
    if (panel.preLength > 0) {
      LoadingManager.showSmall();
      try {
        await this.wait(panel.waitPreLoad());
      } catch (reason) {
        void LoadingManager.hideSmall(true);
        // A rejected promise left in the map would fail every later tap; without it, the next tap
        // makes a new panel.
        this.panels.delete(activity);
        panel.closeMod();
        throw reason;
      }
      void LoadingManager.hideSmall();
    }
    // Runs only after preloading, or at once if there is nothing to preload.
    panel.onPreloadOver();
    panel.addEventListeners();
    return panel;
  }
}
