import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Tween } from '#engine/Tween';
import { AwakeAnimationPanelUI } from '#ui/roleChain2/AwakeAnimationPanelUI';

const CEREMONY = 'res/animate/awake/skeleton.sk';
const TIME = { rise: 1042, vanish: 1417, flash: 125, afterglow: 334, appear: 625, hold: 500 };

/** The ceremony of an awakening. It runs on its own clock, so that a missing file cannot lock the player in. */
export class AwakeAnimatePanel extends viewOf(AwakeAnimationPanelUI) {
  setData({ froleID, rroleID, needCurrency }: xls.Row<'awakeBase'>): void {
    const { mutexId, battleType, Identity } = xls.get('characterId').get(rroleID)!;
    this.imgAniRole.skin = pathConfig.getRoleUI(froleID);
    this.imgFairy.skin = pathConfig.getFairyIconPath(needCurrency);
    this.imgRole.skin = pathConfig.getRoleUI(rroleID);
    this.imgName.skin = pathConfig.getRoleName(mutexId);
    this.imgBattleTyle.skin = pathConfig.getRoleBattleTypeIcon(battleType);
    this.imgAttr.skin = pathConfig.getRoleAttrIco(Identity);
    this.skRole.once(Events.LOADED, this, () => this.skRole.play('idle'));
    this.skRole.url = pathConfig.getRoleBattleSk(rroleID);
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnSee, () => this.onSee(rroleID));
    guide.answer(this, 'AwakeAnimatePanel');
    void BoneMgr.ins.preload(CEREMONY);
    void this.perform();
  }

  protected override closeOver(): void {
    this.skRole.dispose();
  }

  private async perform(): Promise<void> {
    await this.wait(Tween.run(this.imgFairy, { y: this.sk.y }, TIME.rise));
    BoneMgr.ins.play(CEREMONY, 0, false, this.sk);
    Tween.to(this.imgFairy, { scaleX: 0.1, scaleY: 0.1, alpha: 0 }, TIME.vanish);
    await this.wait(Tween.run(this.imgAniRole, { alpha: 0 }, TIME.vanish));
    await this.wait(Tween.run(this.imgFlash, { alpha: 1 }, TIME.flash));
    this.imgAniRole.skin = this.imgRole.skin;
    Tween.to(this.imgFlash, { alpha: 0 }, TIME.afterglow);
    await this.wait(Tween.run(this.imgAniRole, { alpha: 1 }, TIME.appear));
    await this.wait(Tween.run(this.imgAniRole, { x: this.imgRole.x }, TIME.hold));
    this.boxAni.visible = false;
    this.boxInfo.visible = true;
    guide.reached('waitAwakeMoviePlayOver');
  }

  private onSee(formId: number): void {
    ModuleManager.closeModuleByName('roleChain2');
    void ModuleManager.open('foster.FosterModule', formId);
    guide.did('clickAwakeBtnSee');
  }
}
