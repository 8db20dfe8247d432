/*
 * Switches between the main story and the chronicles and answers the taps on stages from both.
 * After the preload, `initOver` reads the opening datum, prepares the panel concerned and opens
 * its tab, which calls `show` on that panel. The panels do not call this screen but send events,
 * which arrive at `onStageClick` and `openFightInfo`. A panel's `init` has to run before the tab
 * is changed, because the change starts `show` at once.
 */
import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import { enterByPanel } from '#clientCore/adventure/enterByPanel';
import { STAGE_STATU, STAGE_TYPE, type StageInfo } from '#clientCore/adventure/StageInfo';
import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { UIManager } from '#clientCore/main/UIManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { AdventureModuleUI } from '#ui/adventure/AdventureModuleUI';
import { AdvMainPanel } from './AdvMainPanel';
import { AdvMwlPanel } from './AdvMwlPanel';
import { EV_CLICK_STAGE, EV_CLOSE_ADV_MODULE, EV_OPEN_FIGHT_INFO_PANEL } from './events';

/**
 * Callers may pass these numbers to `init` as the tab to open. `onPanelChange` shows the
 * chronicles for any number other than `MAIN`.
 */
const PANEL = { MAIN: 0, MIWENLU: 2 } as const;
const CHRONICLES_FEATURE = 22;
/** The names that the guide uses for the first stages on the map. */
const GUIDED_STAGES = ['mission1_1', 'mission1_2', 'mission1_3'];
const { FAIRY_BEAN_MONEY_ID, LEAF_MONEY_ID, HEALTH_ID } = MoneyManager;

/** The tab to open; or a stage to return to, and whether to offer its battle again. */
type AdventureDatum = number | [stage: StageInfo, needOpenFight: boolean];

/** The main story and the secret chronicles. This screen handles the taps on the stages of both. */
export class AdventureModule extends viewOf(AdventureModuleUI) {
  private readonly adventure = AdventureManager.instance;
  private readonly story = new AdvMainPanel(this.mainPanel);
  private readonly chronicles = new AdvMwlPanel(this.mainMwl);
  private datum?: AdventureDatum;
  /** The open tab. Undefined after a tab has failed to load, so that another tap on that tab tries again. */
  private tab?: number;
  /**
   * Ids of the stages whose reward request is under way. A second tap on such a stage sends no
   * second request.
   */
  private readonly claiming = new Set<number>();

  override init(datum?: AdventureDatum): void {
    this.datum = datum;
    this.addPreLoad(this.adventure.loadXml());
  }

  /**
   * Without an argument this asks about the main story. While `tab` is undefined the answer is
   * false for every tab.
   */
  override isAt(tab: number = PANEL.MAIN): boolean {
    return tab === this.tab;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.oncloseClick);
    this.onClick(this.clip_main, () => this.onPanelChange(PANEL.MAIN));
    this.onClick(this.clip_act, () => this.onPanelChange(PANEL.MIWENLU));
    this.onEvent(EV_CLICK_STAGE, this.onStageClick);
    this.onEvent(EV_OPEN_FIGHT_INFO_PANEL, this.openFightInfo);
    this.onEvent(EV_CLOSE_ADV_MODULE, this.destroy);
    this.onEvent(globalEvent.SYSTEM_OPEN_CHANGED, this.handleSystemOpen);
    // The guide asks by name and the panel is asked by position, counted from 0: "mission1_2"
    // becomes 1.
    guide.provideTargets(this, 'adventureModule', (name) =>
      this.story.getMissionObj(GUIDED_STAGES.indexOf(name)),
    );
  }

  override initOver(): void {
    UIManager.setMoneyIds([0, FAIRY_BEAN_MONEY_ID, LEAF_MONEY_ID, HEALTH_ID]);
    UIManager.showCoinBox(this);
    this.handleSystemOpen();
    this.initPanelByData();
  }

  private initPanelByData(): void {
    // A number, or no datum at all, only chooses a tab. A pair names a stage, and the chapter of
    // that stage decides which tab opens and which panel is told to return to it.
    if (!Array.isArray(this.datum)) {
      this.story.init();
      this.onPanelChange(this.datum ?? PANEL.MAIN);
      return;
    }
    const [stage, needOpenFight] = this.datum;
    const isChronicle = AdventureManager.checkIsMWLChapter(stage.chatperId!);
    if (isChronicle) this.chronicles.init(stage, needOpenFight);
    else this.story.init(stage.chatperId, needOpenFight);
    this.onPanelChange(isChronicle ? PANEL.MIWENLU : PANEL.MAIN);
  }

  private onPanelChange(tab: number): void {
    if (tab === this.tab) return;
    // Set before the load has ended, so that further taps on the same tab do not start it again.
    this.tab = tab;
    const isMain = tab === PANEL.MAIN;
    this.mainPanel.visible = isMain;
    this.mainMwl.visible = !isMain;
    // Both tab pictures take the same frame number: 0 while the main story is open, 1 while the
    // chronicles are.
    this.clip_main.index = this.clip_act.index = isMain ? 0 : 1;
    void (isMain ? this.story : this.chronicles).show().catch((failure) => {
      // If another tab was opened while this one was loading, `tab` belongs to that one and must
      // stay. The failure is thrown again so that it is not swallowed here.
      if (this.tab === tab) this.tab = undefined;
      throw failure;
    });
  }

  /**
   * Runs at the start and again on `SYSTEM_OPEN_CHANGED`, so the tab unlocks while the screen is
   * open. The lock, the gray colour and the blocked taps have to change together.
   */
  private handleSystemOpen(): void {
    const isOpen = SystemOpenManager.ins.getIsOpen(CHRONICLES_FEATURE);
    this.lockMwl.visible = this.clip_act.gray = !isOpen;
    this.clip_act.mouseEnabled = isOpen;
  }

  private onStageClick(stage: StageInfo): void {
    // A complete stage still has its reward to collect, and the tap claims it. The claim is not
    // awaited, so the checks below run at once.
    if (stage.state === STAGE_STATU.COMPLETE) void this.claim(stage);
    if (stage.isPassed) return;
    // A stage that costs 10 with 4 in stock gives a lack of 6: the player is offered those 6 and
    // nothing else opens. An exact match gives 0 and goes on.
    const lack = stage.xlsData!.vim - ItemsInfo.getItemNum(HEALTH_ID);
    if (lack > 0) {
      void alert.alertQuickBuy(HEALTH_ID, lack, true);
      return;
    }
    if (stage.type === STAGE_TYPE.GAME) this.destroy();
    // A battle is first offered in its panel, while any other kind of stage is entered directly.
    void (stage.isBattle ? this.openFightInfo(stage) : this.adventure.gotoStage(stage));
    // Reached only when the tap leads on to a stage, so the guide does not count a tap on a passed
    // stage or one that ends in the offer to buy.
    guide.reportAction('clickSelectMission');
  }

  private async claim(stage: StageInfo): Promise<void> {
    if (this.claiming.has(stage.id)) return;
    this.claiming.add(stage.id);
    // `finally` also runs when the request fails, so the player can tap again to retry.
    await this.adventure.getReward(stage).finally(() => this.claiming.delete(stage.id));
  }

  /**
   * Used for a tap on the map and for the event that the chronicles send. The start of the stage
   * is handed over as a callback for `enterByPanel` to call.
   */
  private openFightInfo(stage: StageInfo): Promise<void> {
    return enterByPanel(this, stage, () => this.adventure.gotoStage(stage));
  }

  private oncloseClick(): void {
    // Only the close button reports to the guide. `EV_CLOSE_ADV_MODULE` destroys the screen
    // without this report.
    guide.reportAction('clickAdventureCloseBtn');
    this.destroy();
  }
}
