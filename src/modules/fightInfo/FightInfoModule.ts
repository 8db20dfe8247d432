/*
 * Shows a stage and offers two ways to play it, a battle or a number of sweeps. `init` only stores
 * the stage and queues the data, and the drawing waits for `onPreloadOver`. Both ways compare the
 * row's `vim`, the price of one run, with the clovers held. A battle closes the panel and leaves
 * the rest to the caller, while a sweep waits for the server here and shows its rewards on top of
 * the panel.
 */
import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import type { StageInfo } from '#clientCore/adventure/StageInfo';
import { showBattle } from '#clientCore/adventure/showBattle';
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { FormationControl } from '#clientCore/formation/FormationControl';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { isClosing } from '#clientCore/frame/popup';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { CHAPTERS, MOST_SWEEPS } from '#rules/stage';
import { FightInfoModuleUI } from '#ui/fightInfo/FightInfoModuleUI';
import { SweepRewardPanel } from './SweepRewardPanel';

const CLOVER = MoneyManager.HEALTH_ID;

/**
 * Shows a stage before its battle. Fires ENTER when the player wants to fight and has enough clovers: the caller then
 * starts the battle. Fires CHANGE after a sweep, which collects the rewards of a cleared stage without a battle.
 */
export class FightInfoModule extends viewOf(FightInfoModuleUI) {
  override sideClose = true;
  private stageInfo!: StageInfo;
  private rewardPanel?: SweepRewardPanel;

  private get row(): xls.Row<'stageBase'> {
    // Usable only after `init` has stored the stage.
    return this.stageInfo.xlsData!;
  }

  override init(stage: StageInfo): void {
    super.init(stage);
    this.stageInfo = stage;
    this.addPreLoad(xls.load('monsterBase'));
    // `wayBack` looks up the stage's chapter in this table without waiting.
    this.addPreLoad(xls.load('chapterBase'));
    this.addPreLoad(FormationControl.instance.initXml());
  }

  override onPreloadOver(): void {
    this.txChap.text = this.row.stageTitle;
    this.showSweeps();
    showBattle(this, this.row);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onDeliberateClick(this.btnFight, this.goFight);
    this.onClick(this.btnBattleArray, this.goBattleArray);
    this.onDeliberateClick(this.btnOne, () => this.onSweep(1));
    this.onDeliberateClick(this.btnTen, () => this.onSweep(MOST_SWEEPS));
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.showSweeps);
    // Sweeps may raise the player's level.
    this.onEvent(globalEvent.USER_LEVEL_UP, () => showBattle(this, this.row));
    this.onEvent(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI, this.findGuideHoleInfo);
  }

  override popupOver(): void {
    guide.reportState('fightInfoPanelOpen');
  }

  /**
   * Highlights the fight button for the guide. The guide's steps treat this panel as part of the adventure screen, and
   * that screen highlights only its own buttons.
   */
  private findGuideHoleInfo(): void {
    const { moduleName, objectName } = guide.currentStep();
    if (moduleName === 'adventureModule' && objectName === 'btnFight') guide.highlight(this.btnFight);
  }

  private goFight(): Promise<void> | undefined {
    const missing = this.row.vim - ItemsInfo.getItemNum(CLOVER);
    // With a `vim` of 10 and 7 clovers held, the player is offered the missing 3. The panel stays
    // open and no battle starts, so the player has to press the button again after buying.
    if (missing > 0) return alert.alertQuickBuy(CLOVER, missing, true);
    guide.reportAction('clickFightStartBtn');
    this.destroy();
    this.event(Events.ENTER);
  }

  private goBattleArray(): void {
    const wayBack = this.wayBack();
    ModuleManager.closeAllOpenModule();
    void ModuleManager.openUnchecked('battleArray.BattleArrayModule', undefined, wayBack);
  }

  /** The screen to open when the lineup closes. For a chapter of an unknown kind, that is the garden. */
  private wayBack(): Parameters<typeof ModuleManager.openUnchecked>[2] {
    const kind = xls.get('chapterBase').get(this.row.chapter)?.activity;
    if (kind === CHAPTERS.TRIALS) return { openWhenClose: 'adventureAct.AdventureActModule' };
    // A chapter without a row leaves `kind` undefined, which matches none of the constants and so
    // ends here as well.
    if (kind !== CHAPTERS.MAIN_STORY && kind !== CHAPTERS.CHRONICLES) return undefined;
    // The adventure screen gets this stage back as opening data, whereas the trials screen above
    // gets none.
    return { openWhenClose: 'adventure.AdventureModule', openData: [this.stageInfo, true] };
  }

  private showSweeps(): void {
    // The number never falls below 1, even when no sweep can be paid for; `onSweep` then refuses
    // the tap with a message.
    this.txtNum.text = Math.max(1, this.affordableSweeps());
  }

  private affordableSweeps(): number {
    const { vim } = this.row;
    // A stage that costs nothing would mean dividing by zero, so it gets the full number at once.
    // Otherwise only whole runs count: 45 clovers at 6 each are 7.5, so 7 runs, unless
    // `MOST_SWEEPS` is lower.
    return vim === 0 ? MOST_SWEEPS : Math.min(Math.floor(ItemsInfo.getItemNum(CLOVER) / vim), MOST_SWEEPS);
  }

  private async onSweep(most: number): Promise<void> {
    // The button for many sweeps runs as many as the clovers allow, so it does not fail when they
    // cover only some of them.
    const runs = Math.min(most, this.affordableSweeps());
    if (runs === 0) {
      alert.showSmall('四叶草不足');
      return;
    }
    // Read before the request, since the sweep itself can raise the experience and the reward
    // panel needs the value from before it.
    const expBefore = LocalInfo.userInfo.exp;
    const rewards = await AdventureManager.instance.sweepMwlStage(this.stageInfo.id, runs);
    if (!rewards) return;
    // The player may close the panel while the request is under way. It can no longer carry the
    // reward panel then, so the items of all runs are joined into one list and shown as a separate
    // alert.
    if (this.closed || isClosing(this)) {
      const items = rewards.flatMap(({ awardInfo }) => awardInfo);
      alert.showReward(GoodsInfo.createArray(items, true));
      return;
    }
    this.event(Events.CHANGE);
    // Created at the first sweep and used again for later ones, so `show` has to supply fresh data
    // each time.
    this.rewardPanel ??= new SweepRewardPanel();
    this.rewardPanel.show(rewards, expBefore);
    DialogMgr.ins.openOver(this, this.rewardPanel);
  }
}
