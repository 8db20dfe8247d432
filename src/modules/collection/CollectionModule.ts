/*
 * Shows the album's pages one at a time in a shared frame. A request comes from `onPreloadOver` or
 * the `EV_CHAGE_PANEL` event and goes to `changePanel`, which takes the page from the cache or
 * loads it, and then hands it to `showPage`. `_curPanelName` is the page asked for last and
 * `shownName` the one on display. The two differ while a page loads, which is how a load that has
 * been overtaken is recognised and dropped.
 */
import * as alert from '#clientCore/alert/alert';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { cleanUpNow, onCleanup } from '#core/base/lifetime';
import * as res from '#core/res/res';
import { HashMap } from '#core/util/HashMap';
import { viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { CollectionModuleUI } from '#ui/collection/CollectionModuleUI';
import { CoBadgePanel } from './CoBadgePanel';
import { CoBasePanel } from './CoBasePanel';
import { CoCgPanel } from './CoCgPanel';
import { CoClothPanel } from './CoClothPanel';
import { CoCollectPanel } from './CoCollectPanel';
import { CoEventPanel } from './CoEventPanel';
import { CoEventRecordPanel } from './CoEventRecordPanel';
import { CoGardenPanel } from './CoGardenPanel';
import type { CoPanel, PageView } from './CoPanel';
import { CoRolePanel } from './CoRolePanel';
import { EV_CHAGE_PANEL, PANEL } from './PANEL';

const ATLASES = ['badge', 'cloth', 'collect', 'event', 'garden', 'role'];
const BACK_Y = 10;

const PAGES: Partial<Record<PANEL, new () => CoPanel>> = {
  [PANEL.BASE]: CoBasePanel,
  [PANEL.EVENT]: CoEventPanel,
  [PANEL.CG]: CoCgPanel,
  [PANEL.CLOTH]: CoClothPanel,
  [PANEL.COLLECT]: CoCollectPanel,
  [PANEL.GARDEN]: CoGardenPanel,
  [PANEL.ROLE]: CoRolePanel,
  [PANEL.BADGE]: CoBadgePanel,
  [PANEL.WEEKLY_RECORD]: CoEventRecordPanel,
};

/** The album of the player's collections. It shows one page at a time. */
export class CollectionModule extends viewOf(CollectionModuleUI) {
  /** The open page. */
  page?: PageView;
  /** The open page's back button. It is moved to this module while the page is open. */
  btnClose?: Sprite;
  /**
   * Holds only pages that have loaded. They are reused until `closeOver` destroys them.
   */
  private readonly _panelDic = new HashMap<CoPanel>();
  /** The page that was requested last. */
  private _curPanelName?: PANEL;
  private shownName?: PANEL;
  private firstPage?: PANEL;

  /** `firstPage` may be any page, so that developers can also open pages that no tile leads to. */
  override init(firstPage?: PANEL): void {
    this.firstPage = firstPage;
    for (const name of ATLASES) this.addPreLoad(res.load(`atlas/collection/${name}.atlas`));
  }

  override onPreloadOver(): void {
    this.hitArea = LayerManager.wholeStage;
    // `HISTORY` has no entry in `PAGES`, so asking for it opens `BASE`. `BASE` is 0 and therefore
    // falsy, but ends up at the same page.
    void this.changePanel(this.firstPage && PAGES[this.firstPage] ? this.firstPage : PANEL.BASE);
  }

  override isAt(page: PANEL = PANEL.BASE): boolean {
    return page === this.shownName;
  }

  override addEventListeners(): void {
    this.onEvent(EV_CHAGE_PANEL, this.changePanel);
  }

  protected override closeOver(): void {
    // Each page gets its button back before it is destroyed.
    this.putBackButtonBack();
    for (const panel of this._panelDic.getValues()) panel.destory();
    this._panelDic.clear();
  }

  private async changePanel(name: PANEL, datum?: unknown): Promise<void> {
    if (name === this._curPanelName) return;
    if (!PAGES[name]) {
      alert.showFWords('这一页还在整理中~');
      return;
    }
    // Set before the wait, so that a second tap on the same tile returns above instead of starting
    // another load.
    this._curPanelName = name;
    const panel = await this.wait(this.getPanelByName(name));
    // If the player taps `CG` and then `ROLE` while `CG` loads, `CG` stops here. It stays in the
    // cache for later.
    if (this._curPanelName !== name) return;
    // After a failed load, the name goes back to the page on display, so that the failed page can
    // be requested again. With no page on display, `BASE` is tried.
    if (panel) this.showPage(name, panel, datum);
    else if (this.shownName === undefined) await this.changePanel(PANEL.BASE);
    else this._curPanelName = this.shownName;
  }

  /** Returns null if the page failed to load. The next tap on its tile tries again. */
  private async getPanelByName(name: PANEL): Promise<CoPanel | null> {
    if (this._panelDic.has(name)) return this._panelDic.get(name);
    const panel = new PAGES[name]!();
    LoadingManager.showSmall();
    onCleanup(this, panel, () => LoadingManager.hideSmall(true));
    const isLoaded = await panel.waitLoad().then(
      () => true,
      () => false,
    );
    cleanUpNow(this, panel);
    // Tapping `CG`, `ROLE` and `CG` again can start two loads of `CG`. The copy that finishes
    // second is destroyed, and both calls return the first.
    if (isLoaded && !this.closed && !this._panelDic.has(name)) this._panelDic.add(name, panel);
    else panel.destory();
    return this._panelDic.get(name);
  }

  private showPage(name: PANEL, panel: CoPanel, datum: unknown): void {
    // Has to run before `page` changes, as it returns the button to the page held there.
    this.putBackButtonBack();
    this.boxPanel.removeChildren();
    this.shownName = name;
    this.page = this.boxPanel.addChild(panel.ui);
    this.btnClose = LayerManager.keepLeft(this.addChild(panel.ui.btnClose), 0);
    this.btnClose.y = BACK_Y;
    void panel.show(datum);
  }

  private putBackButtonBack(): void {
    this.page?.addChild(this.page.btnClose);
  }
}
