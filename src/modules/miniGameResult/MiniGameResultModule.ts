/*
 * Reports a finished round and shows the server's verdict as a win with rewards or as a loss with
 * the price of another try. `init` queues the tables and the report as preloads, so
 * `onPreloadOver` can rely on `verdict` and on the rows it looks up. The screen takes no input
 * from then until `popupOver`. It is left through `onBack` or `onAgain`, which fire their event
 * and then destroy it.
 */
import * as alert from '#clientCore/alert/alert';
import { type ItemCell, showItem } from '#clientCore/alert/itemViews';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { UIManager } from '#clientCore/main/UIManager';
import type { MiniGameResultData } from '#clientCore/miniGame/MiniGameResultMgr';
import { stageRowOf, stageTableOf } from '#clientCore/miniGame/MiniGameStageInfo';
import { onCleanup } from '#core/base/lifetime';
import { ignoreLateTaps } from '#core/component/ignoreLateTaps';
import * as guide from '#core/guide/guide';
import { askWithRetry } from '#core/net/lostReply';
import { getRoleUI } from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { KIND, kindOf } from '#rules/item';
import { OUTCOME } from '#rules/miniGame';
import { MiniGameResultModuleUI } from '#ui/miniGameResult/MiniGameResultModuleUI';

/**
 * The result of a mini-game. While the screen opens, it reports the score, and the server decides whether the player
 * has won. Fires "exit" or "again" when the player has chosen.
 */
export class MiniGameResultModule extends viewOf(MiniGameResultModuleUI) {
  override isPromptlyClose = true;
  private result!: MiniGameResultData;
  /**
   * Set by `report`, which is one of the preloads. Nothing may read it before `onPreloadOver`.
   */
  private verdict!: pb.sc_mini_game_over;
  private readonly rewards = this.bindList(this.list, { render: showReward });

  override init(result: MiniGameResultData): void {
    this.result = result;
    this.addPreLoad(xls.load('characterVoice'));
    this.addPreLoad(xls.load(stageTableOf(result)));
    this.addPreLoad(this.report());
    // The verdict is not known yet, so the caller's own `isWin` decides here. After a loss, the
    // coin box shows the health that another try costs.
    if (result.isWin) return;
    UIManager.setMoneyIds([MoneyManager.HEALTH_ID]);
    UIManager.showCoinBox(this);
  }

  override onPreloadOver(): void {
    void LoadingManager.hideSmall(true);
    const black = DisplayUtil.createMask();
    // Each part goes in at index 0, so the second one ends up below the first: the screenshot at
    // the bottom, the black mask over it, and the screen's own content on top.
    for (const part of [black, LayerManager.createScreenShot()]) {
      this.addChildAt(part, 0);
      // Both parts are made for this one opening, so they are disposed of together with the
      // screen.
      onCleanup(this, part, () => part.dispose());
    }
    this.onClick(black, this.onBack);
    // Stays off until `popupOver`, so a tap during the opening can't leave the screen by accident.
    this.mouseEnabled = false;
    // From here on the server's outcome counts, even if it differs from the `isWin` that the
    // caller passed.
    const isWin = this.verdict.outcome === OUTCOME.WON;
    this.boxWin.visible = isWin;
    this.boxLose.visible = !isWin;
    if (isWin) this.showWin();
    else this.txtCost.text = `x${stageRowOf(this.result).vim}`;
  }

  override addEventListeners(): void {
    this.onClick(this.btnBack, this.onBack);
    this.onClick(this.btnAgain, this.onAgain);
  }

  override popupOver(): void {
    this.mouseEnabled = true;
    ignoreLateTaps(this);
    // Clears the guide's highlight if the current step was waiting for this screen.
    if (isExplained()) guide.highlight(null);
  }

  protected override closeOver(): void {
    guide.reportAction('clickCloseMiniGameResult');
  }

  /** If the reply is lost, sends the report again. The server pays each round only once, and repeats its reply. */
  private async report(): Promise<void> {
    const { type, score, stageId } = this.result;
    this.verdict = await this.wait(askWithRetry(new pb.cs_mini_game_over({ type, score, stageId })));
    alert.showIfClosedUnread(this, GoodsInfo.createArray(this.verdict.rewardInfo));
  }

  private showWin(): void {
    const { score, txtTitle = '', txtValue = '' } = this.result;
    this.txtScore.text = score;
    this.txtTitle.text = txtTitle;
    this.txtValue.text = txtValue;
    this.txtTitle.visible = this.txtValue.visible = txtTitle !== '';
    // Makes the list as many columns wide as there are rewards: 3 rewards stand in one row of 3.
    this.rewards.repeatX = this.verdict.rewardInfo.length;
    this.rewards.array = this.verdict.rewardInfo;
    this.txtNoReward.visible = this.rewards.length === 0;
    // In `miniGameBase`, `showNpc` is the id of the role that speaks.
    this.showHost(xls.get('miniGameBase').get(stageRowOf(this.result).miniGameId)!.showNpc);
  }

  /**
   * The `showNpc` read here comes from `characterId` and is not a role id: any value but 0 mirrors
   * the picture. The spoken line is the first row in `characterVoice` that matches both the role
   * and 'battleWin'.
   */
  private showHost(roleId: number): void {
    const { name, showNpc } = xls.get('characterId').get(roleId)!;
    const lines = xls.get('characterVoice').getValues();
    this.imgRole.skin = getRoleUI(roleId);
    this.imgRole.mirrored = showNpc !== 0;
    // The guide's own speech bubble is in the same corner.
    this.boxTalk.visible = !isExplained();
    this.txtName.text = name;
    this.txtTalk.text =
      lines.find(({ characterId, oggId }) => characterId === roleId && oggId === 'battleWin')?.voiceText ??
      '';
  }

  private onBack(): void {
    // The event comes before `destroy`, so its listeners run while the screen still exists.
    this.event('exit');
    this.destroy();
  }

  private onAgain(): void {
    // Compares what the player owns with the stage's price but takes nothing away. With a `vim` of
    // 5 and 4 in the bag, a message appears and the screen stays open; with exactly 5, the round
    // starts again.
    if (ItemsInfo.getItemNum(MoneyManager.HEALTH_ID) < stageRowOf(this.result).vim) {
      alert.showFWords('四叶草不足！');
      return;
    }
    this.event('again');
    this.destroy();
  }
}

function showReward(cell: ItemCell, { itemId, itemCnt }: pb.ItemInfo): void {
  // A role is shown without a count and slightly smaller than other items.
  const isRole = kindOf(itemId) === KIND.ROLE;
  showItem(cell, itemId, isRole ? undefined : itemCnt, { showName: true });
  cell.ico.scale(isRole ? 0.6 : 0.7);
}

/**
 * Reads the guide's current step at each call, so the answer can change while the screen is open.
 */
const isExplained = () => guide.currentStep().showMaskBehavior === 'waitMiniGameResultModuleOpen';
