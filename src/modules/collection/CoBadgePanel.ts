/*
 * Shows the badges of the chosen tab as a list, and the total badge progress with its chest. The
 * data stays in the `CollectManager` singleton, and the page reads it again for each redraw.
 * `show` draws what the manager already holds, requests the badge data and draws again. Both kinds
 * of claim wait for the manager first and then redraw what may have changed.
 */
import { showItem } from '#clientCore/alert/itemViews';
import type { CoBadgeInfo } from '#clientCore/collection/CoBadgeInfo';
import { ALL_BADGES, CollectManager } from '#clientCore/collection/CollectManager';
import { canScroll, followScroll } from '#core/component/followScroll';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { CO_TYPE } from '#rules/collection';
import type { BadgeListRenderUI } from '#ui/collection/BadgeListRenderUI';
import { BadgePanelUI } from '#ui/collection/BadgePanelUI';
import { CoPanel } from './CoPanel';
import { fillBar } from './fillBar';
import { TAB_LOOK } from './frames';

/**
 * Frames of `clip_rwd`. `onGetProgressRwd` reads the frame back to decide whether a claim is
 * possible, so the numbers must match the clip.
 */
const [CHEST_WAITS, CHEST_SHUT] = [0, 1];

/** The badges with their next steps, and the chest that opens when the badges have brought enough points. */
export class CoBadgePanel extends CoPanel<ViewOf<typeof BadgePanelUI>> {
  private readonly album = CollectManager.instance;
  /** A tab's index is the type of its badges. */
  private readonly tabs = this.ui.bindTabs(
    [this.ui.tab_0, this.ui.tab_1, this.ui.tab_2, this.ui.tab_3],
    () => this.showType(),
    TAB_LOOK,
  );
  private readonly list = this.ui.bindList(this.ui.list, {
    render: showBadge,
    keyOf: ({ id }) => id,
    taps: { btnRwd: ({ id }) => this.claim(id) },
  });

  constructor() {
    // The view has to be made here, because the field initialisers above use `this.ui`. They run
    // as soon as `super` returns, before the rest of this constructor.
    super(new (viewOf(BadgePanelUI))());
    followScroll(this.list, this.ui.boxScroll, this.ui.imgScroll);
    this.ui.onClick(this.ui.clip_rwd, () => this.onGetProgressRwd());
    this.tabs.select(ALL_BADGES);
    this.showProgress();
  }

  override async show(): Promise<void> {
    this.tabs.select(ALL_BADGES);
    await this.ui.wait(this.album.reqInfo(CO_TYPE.BADGE));
    // The player may have opened another tab meanwhile.
    this.showType();
    this.showProgress();
  }

  /**
   * Goes back to the top for a newly opened tab. `claim` calls `showBadges` directly instead, so
   * it does not ask for a jump to the top.
   */
  private showType(): void {
    this.list.scrollTo(0);
    this.showBadges();
  }

  private showBadges(): void {
    this.list.array = this.album.getBadgeListBytype(this.tabs.index);
    this.ui.boxScroll.visible = canScroll(this.list);
  }

  private showProgress(): void {
    const { imgProgress, txtProgress, clip_rwd, ani1 } = this.ui;
    const { now, total, haveRwd } = this.album.getCollectProgress(CO_TYPE.BADGE);
    fillBar(imgProgress, now, total);
    txtProgress.text = `${now}/${total}`;
    clip_rwd.index = haveRwd ? CHEST_WAITS : CHEST_SHUT;
    // Without a reward the chest rests on frame 0. With one, an animation that is already playing
    // is left alone, so a redraw after a badge claim does not restart it.
    if (!haveRwd) ani1.gotoAndStop(0);
    else if (!ani1.playing) ani1.play(0, true);
  }

  private async claim(id: number): Promise<void> {
    await this.ui.wait(this.album.getBadgeReward(id));
    this.showBadges();
    this.showProgress();
  }

  private async onGetProgressRwd(): Promise<void> {
    // The chest can be tapped in either state, so a tap without a waiting reward ends here and
    // sends nothing.
    if (this.ui.clip_rwd.index !== CHEST_WAITS) return;
    await this.ui.wait(this.album.getCollectProgressReward(CO_TYPE.BADGE));
    this.showProgress();
  }
}

function showBadge(cell: ViewOf<typeof BadgeListRenderUI>, badge: CoBadgeInfo): void {
  const { now, total } = badge.progress;
  // The picture depends on the current step as well as on the id, so one badge can change its look
  // as it advances.
  const { bg, icon } = pathConfig.getBadgeIcon(badge.id, badge.currStep);
  cell.imgBadgeBg.skin = bg;
  cell.imgIcon.skin = icon;
  cell.txtPoint.text = `成就点数${badge.point}`;
  cell.txtTitle.text = badge.xlsData.achievementTitle;
  cell.txtDetail.text = badge.des;
  cell.txtProgress.text = `${now}/${total}`;
  fillBar(cell.imgMask, now, total);
  showItem(cell.item, badge.reward.v1, badge.reward.v2);
  cell.btnRwd.visible = badge.nowHaveReward;
  cell.imgComplete.visible = badge.isComplete;
}
