/*
 * Turns the general battle panel into the entrance to the vault, with its attempts, its monster
 * and the way into the battle. The constructor sets the fixed parts once, and `show` fills in what
 * can change at each opening. The monster and the battle both depend on `level`, which is read
 * from the vault's record in the shared manager. The dialog has to be open before `show` runs,
 * because a failed load closes it.
 */
import { AdventureActManager } from '#clientCore/adventure/AdventureActManager';
import { CountBox } from '#clientCore/adventure/CountBox';
import { showMonster } from '#clientCore/adventure/showMonster';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { VAULT_DISPLAY } from '#clientCore/scene/battleStages';
import { SceneManager } from '#clientCore/scene/SceneManager';
import { getBattlePlace } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Image } from '#engine/Image';
import { BATTLE_KIND } from '#rules/scene';
import { VAULT_CHAPTER } from '#rules/stage';
import { FightInfoModuleUI } from '#ui/fightInfo/FightInfoModuleUI';
import { InfoPanelUI } from '#ui/fightInfo/panel/InfoPanelUI';

/**
 * Passed to `showMonster` while the level or its row is missing.
 */
const NO_MONSTER = 0;
const GAP = 10;

/** The gold vault before its battle. Its stage is the row of `goldStage` that the player can play next. */
export class MoneyFightInfo extends viewOf(FightInfoModuleUI) {
  private readonly trials = AdventureActManager.instance;
  private readonly counts = new CountBox(this, {
    counts: () => this.trials.getMoneyCntInfo(),
    buy: () => this.trials.buyMoneyTimes(),
  });

  constructor() {
    super();
    const { txChap, txDesc, imgTalkBg, boxCondition, boxFightInfo, boxReqAttr } = this;
    for (const part of [txChap, txDesc, imgTalkBg, boxCondition, boxFightInfo, boxReqAttr])
      part.visible = false;
    for (const part of [this.btnInfo, this.boxTime, this.imgNoVim]) part.visible = true;
    // The attempts left today and a picture of the treasure take the place of the usual facts about a stage.
    const { x, y, height } = this.boxTime;
    // The picture goes into the parent, since a child of the hidden box would be hidden as well.
    // It stands 10 below the attempts: with `y` at 100 and a height of 40, at 150.
    boxFightInfo.parent!.addChild(new Image('adventureAct/vault.png')).pos(x, y + height + GAP);
    // This row only supplies the title and the background. The stage that is fought comes from
    // `level`.
    const { name, bgid } = xls.get('stageBase').get(VAULT_DISPLAY)!;
    this.txTitle.text = name;
    this.imgPlace.skin = getBattlePlace(bgid);
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnInfo, this.showRules);
    this.onDeliberateClick(this.btnFight, this.goFight);
    this.onClick(this.btnBattleArray, this.goBattleArray);
  }

  /** Fills the open panel. Closes it if the vault's record does not load. */
  async show(): Promise<void> {
    this.showCounts();
    // Drawn at once from the record that is already held, if any, and again after the reply, which
    // may bring another level.
    this.showBoss();
    // A failed request becomes null, the sign on which the next line closes the panel.
    const asked = this.trials.reqOneActInfo(VAULT_CHAPTER).catch(() => null);
    if ((await this.wait(asked)) === null) DialogMgr.ins.close(this);
    else this.showBoss();
  }

  showCounts(): void {
    this.counts.updateView();
  }

  /**
   * The id of the last stage in the vault's chapter info, used as the key into `goldStage`.
   * Undefined while there is no record or the record has no stages.
   */
  private get level(): number | undefined {
    return this.trials.getOneActChapterInfo(VAULT_CHAPTER)?.stageInfos.at(-1)?.id;
  }

  private showBoss(): void {
    const row = this.level === undefined ? null : xls.get('goldStage').get(this.level);
    showMonster(this, row?.bossId.v1 ?? NO_MONSTER);
  }

  private showRules(): void {
    const rules = new (viewOf(InfoPanelUI))();
    rules.onClick(rules.btnClose, () => DialogMgr.ins.close(rules));
    DialogMgr.ins.openOver(this, rules);
  }

  private goFight(): void {
    const { level } = this;
    // Without a record there is no stage to enter, so the tap does nothing and the panel stays
    // open.
    if (level === undefined) return;
    DialogMgr.ins.close(this);
    void SceneManager.ins.enter(BATTLE_KIND.VAULT, level);
  }

  private goBattleArray(): void {
    ModuleManager.closeAllOpenModule();
    // `openData` reaches `AdventureActModule.init` as the chapter id, so the player comes back to
    // the vault's panel and not just to the cards.
    void ModuleManager.open('battleArray.BattleArrayModule', undefined, {
      openWhenClose: 'adventureAct.AdventureActModule',
      openData: VAULT_CHAPTER,
    });
  }
}
