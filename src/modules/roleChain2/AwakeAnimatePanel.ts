/*
 * Opens on the old form, changes it to the new one during a skeleton animation, and ends on a
 * result box with buttons. The caller runs `setData` before opening the panel, because the images,
 * the click handlers and the preloads are set there; `initOver` then starts the sequence. From
 * that point events drive it: a label of `ani3` starts `sk`, the labels of `sk` start the other
 * timelines, and the stop of `sk` brings up the result.
 */
import { tellReward } from '#clientCore/alert/tellReward';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { AwakeAnimationPanelUI } from '#ui/roleChain2/AwakeAnimationPanelUI';

const CEREMONY = 'res/animate/awake/skeleton.sk';

/** Plays the animation of an awakening, then shows the new form. */
export class AwakeAnimatePanel extends viewOf(AwakeAnimationPanelUI) {
  setData({ froleID, rroleID, needCurrency }: xls.Row<'awakeBase'>): void {
    const { name, mutexId, battleType, Identity } = xls.get('characterId').get(rroleID)!;
    this.imgAniRole.skin = pathConfig.getRoleUI(froleID);
    this.imgFairy.skin = pathConfig.getFairyIconPath(needCurrency);
    this.imgRole.skin = pathConfig.getRoleUI(rroleID);
    this.imgName.skin = pathConfig.getRoleName(mutexId);
    // The form's own name is the part after the last '·', so 'A·B' gives 'B'. A name without the
    // dot is shown whole.
    this.txtForm.text = name.split('·').at(-1)!;
    this.imgBattleTyle.skin = pathConfig.getRoleBattleTypeIcon(battleType);
    this.imgAttr.skin = pathConfig.getRoleAttrIco(Identity);
    this.skRole.play('idle');
    this.skRole.url = pathConfig.getRoleBattleSk(rroleID);
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnSee, () => this.onSee(rroleID));
    guide.provideTargets(this, 'AwakeAnimatePanel');
    this.onEvent('reconnect_closes_screens', () => {
      // Before the result box appears, the player has not yet been told of the new form, so a
      // plain reward message stands in for it. Afterwards the message would be a repeat.
      if (!this.boxInfo.visible) tellReward([new GoodsInfo(rroleID, 1)]);
    });
    this.addPreLoad(res.load([this.imgNight.skin, this.imgAniRole.skin, this.imgRole.skin]));
  }

  override initOver(): void {
    void this.begin();
  }

  protected override closeOver(): void {
    this.sk.dispose();
    this.skRole.dispose();
  }

  private async begin(): Promise<void> {
    this.sk.stop();
    await this.wait(this.sk.load(CEREMONY));
    // If the animation is missing, show the result at once, as only the result has buttons.
    if (this.sk.clips.length === 0) return this.onAniOver();
    // The listeners are attached before `ani3` starts, as its label sets off `sk`, whose labels
    // and stop carry the rest.
    this.sk.once(Events.STOPPED, this, this.onAniOver);
    this.sk.on(Events.LABEL, this, this.onMoment);
    this.ani3.once(Events.LABEL, this, () => {
      this.sk.visible = true;
      this.sk.play(0, false);
    });
    this.ani3.play();
  }

  private onMoment(label: string): void {
    if (label === 'start') {
      this.ani1.play();
      return;
    }
    // A label other than 'start' counts as the moment of change: the large picture takes the skin
    // of the new form.
    this.ani1.stop();
    this.imgAniRole.skin = this.imgRole.skin;
    this.ani2.play();
    this.ani4.play();
  }

  private onAniOver(): void {
    this.boxAni.visible = false;
    this.boxInfo.visible = true;
    guide.reportState('waitAwakeMoviePlayOver');
  }

  private onSee(formId: number): void {
    ModuleManager.closeModuleByName('roleChain2');
    void ModuleManager.open('foster.FosterModule', formId);
    guide.reportAction('clickAwakeBtnSee');
  }
}
