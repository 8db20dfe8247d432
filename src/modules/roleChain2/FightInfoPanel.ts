/*
 * Presents the battle of one date stage and leads on to the fight or to the formation screen. The
 * stage row comes in through the constructor, which also registers the tables and the atlas to
 * preload, and `initOver` draws from that same row. Both ways out first close what is on screen:
 * the fight closes this dialog, and the formation screen closes the whole `roleChain2` module.
 */
import { showBattle } from '#clientCore/adventure/showBattle';
import { FormationControl } from '#clientCore/formation/FormationControl';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { SceneManager } from '#clientCore/scene/SceneManager';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { DateStageRow } from '#rules/date';
import { BATTLE_KIND } from '#rules/scene';
import { FightInfoModuleUI } from '#ui/fightInfo/FightInfoModuleUI';

/** Shows a date's battle before it starts. */
export class FightInfoPanel extends viewOf(FightInfoModuleUI) {
  constructor(private readonly dateStage: DateStageRow) {
    super();
    this.addPreLoad(xls.load('monsterBase'));
    this.addPreLoad(res.load('atlas/fightInfo.atlas'));
    this.addPreLoad(FormationControl.instance.initXml());
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    this.onDeliberateClick(this.btnFight, this.goFight);
    this.onClick(this.btnBattleArray, this.goBattleArray);
  }

  override initOver(): void {
    this.txChap.text = this.dateStage.stageId;
    showBattle(this, this.dateStage);
  }

  private hide(): void {
    DialogMgr.ins.close(this, false);
  }

  private goFight(): void {
    this.hide();
    // The stage id passed here is the one that `initOver` displayed, so the player enters the
    // battle they were shown.
    void SceneManager.ins.enter(BATTLE_KIND.DATE, this.dateStage.stageId);
  }

  private goBattleArray(): void {
    ModuleManager.closeModuleByName('roleChain2');
    void ModuleManager.open('battleArray.BattleArrayModule');
  }
}
