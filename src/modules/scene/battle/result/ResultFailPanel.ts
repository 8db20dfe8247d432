import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { UIManager } from '#clientCore/main/UIManager';
import { SceneManager } from '#clientCore/scene/SceneManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import type { ModuleName } from '#core/base/moduleNames';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { BATTLE_KIND } from '#rules/scene';
import { ResultFailUI } from '#ui/battleResult/ResultFailUI';
import type { CopyBase } from '../../copy/CopyBase';
import { ResultParts } from './ResultParts';

const CLOVER = MoneyManager.HEALTH_ID;
/** Ids in `systemTable` of the features that make the player's team stronger. */
const FEATURE = { TREE: 13, LINEUP: 14, FOSTER: 11 } as const;

/**
 * The panel for a lost battle. It offers another try, and ways to grow stronger. When it closes, the player leaves the
 * dungeon.
 */
export class ResultFailPanel extends viewOf(ResultFailUI) {
  private readonly parts: ResultParts;
  /** The price of another try in clovers. Undefined if the stage cannot be tried again from here. */
  private readonly cost?: number;

  constructor(
    private readonly copy: CopyBase,
    { dataInfo }: pb.sc_battle_finish,
  ) {
    super();
    const { kind, id } = copy.stage;
    this.parts = new ResultParts(this, copy.stage, dataInfo);
    this.cost = kind === BATTLE_KIND.DATE ? undefined : xls.get('stageBase').get(id)?.vim;
    this.btnReStart.visible = this.boxVim.visible = this.cost !== undefined;
    this.txtVim.text = `x${this.cost ?? 0}`;
    if (this.cost === undefined) this.btnRecord.centerX = 0;
    this.showWays();
  }

  /** Shows the ways to grow stronger that are unlocked. If there are none, says at which level they come. */
  private showWays(): void {
    const ways = [
      [this.btnTree, FEATURE.TREE],
      [this.btnArr, FEATURE.LINEUP],
      [this.btnFoster, FEATURE.FOSTER],
    ] as const;
    for (const [button, feature] of ways) button.visible = SystemOpenManager.ins.getIsOpen(feature);
    this.txtLater.visible = ways.every(([button]) => !button.visible);
    const { v2: level } = xls.get('systemTable').get(FEATURE.LINEUP)!.unlockRequire;
    this.txtLater.text = `到${level}级就会有新的帮手，\n先让花园热闹起来吧！`;
  }

  show(): void {
    this.parts.open('battleFail', 'battleFail');
    UIManager.setMoneyIds([CLOVER]);
    UIManager.showCoinBox(this);
    UIManager.commonMoney.visible = true;
  }

  override addEventListeners(): void {
    this.onClick(this.btnReStart, this.reStart);
    this.onClick(this.btnTree, () => this.openMod('spirittree.SpirittreeModule'));
    this.onClick(this.btnArr, () => this.openMod('formation.FormationModule'));
    this.onClick(this.btnFoster, () => this.openMod('foster.FosterModule'));
  }

  protected override closeOver(): void {
    this.copy.close();
  }

  private openMod(moduleName: ModuleName): void {
    this.copy.openMod = { moduleName };
    this.destroy();
  }

  private reStart(): void {
    if (ItemsInfo.getItemNum(CLOVER) < this.cost!) {
      alert.showFWords('四叶草不足！');
      return;
    }
    const { kind, id } = this.copy.stage;
    this.copy.openMod = null;
    this.destroy();
    void SceneManager.ins.battleLayout(kind, id);
  }
}
