/*
 * Loads the forms from the server, sorts them and shows them in an arc, whose `showIndex` decides
 * the current form. The `form` getter, the texts, the buttons and both dialogs depend on that
 * index, so moving the arc is enough to change them all. Its show handler calls `showPary`, which
 * redraws everything around the arc. Wearing or unlocking a form waits for RoleManager and then
 * redraws. The forms must be loaded before `initOver` runs.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { VelaArc2 } from '#core/list/VelaArc2';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import { pareseNumb } from '#core/util/pareseNumb';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { scaleColors } from '#engine/filters';
import { GlowFilter } from '#engine/GlowFilter';
import { pb } from '#pb';
import { ATTACK, DEFENCE, HP } from '#rules/role';
import { PaintItemUI } from '#ui/pray/PaintItemUI';
import { PrayUI } from '#ui/pray/PrayUI';
import { AttrPanel } from './AttrPanel';
import { formSkills } from './formSkills';
import { SuitPanel } from './SuitPanel';

/** The id of the guide in which the player unlocks their first prayer form. */
const PRAYER_GUIDE = 15;
/** The form that this guide unlocks, for each sex. */
const GUIDED_FORMS = [1400005, 1400006];
/** The id and the step of the guide that follows, in the lineup screen. */
const GUIDE_GOES_ON = [16, 3] as const;

/**
 * The filters for the picture of the item that unlocks a form, while the form is locked: darker, paler, with a faint
 * glow.
 */
const SLEEPING = [scaleColors(1, -60), scaleColors(0.702755905511811, 18.875), new GlowFilter('#f7ffcb', 10)];

/**
 * A function and not a constant, so that the worn form and the attribute totals are read afresh at
 * each use.
 */
const lead = () => RoleManager.instance.getSelfInfo();

/** Returns the id of the item that unlocks a form, or 0 if there is none. */
function spriteOf(formId: number): number {
  // The first row for the form decides. With no row the result is 0, and `updateSpriteInfo` then
  // hides the item's box.
  const awakenings = xls.get('awakeBase').getValues();
  return awakenings.find(({ rroleID }) => rroleID === formId)?.needCurrency ?? 0;
}

/** Shows the prayer forms of the player's own figure. The player can unlock them, and choose the one to wear. */
export class PrayModule extends viewOf(PrayUI) {
  /**
   * Sorted by ascending `prayId` and never empty once loaded. The arc gets this same array, so an
   * arc index is also an index here.
   */
  private forms: pb.pray_info[] = [];
  private readonly arc = new VelaArc2<ViewOf<typeof PaintItemUI>>(1385, 750, 1, 0.24);
  /**
   * Both panels are created when first opened and then reused, so each opening must call `show`
   * with the current form first.
   */
  private attrPanel?: AttrPanel;
  private suitPanel?: SuitPanel;

  override init(): void {
    super.init();
    this.addPreLoad(this.getRolePrays());
    // This screen does not read the table itself: SuitPanel looks up its prices there without
    // waiting.
    this.addPreLoad(xls.load('clothStore'));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.closeView);
    this.onClick(this.btnLeft, () => this.flip(-1));
    this.onClick(this.btnRight, () => this.flip(1));
    this.onDeliberateClick(this.btnProcess, this.onProcess);
    this.onClick(this.btnOpen, this.openPanel);
    this.onClick(this.btnBuy, this.openSuit);
    this.onClick(this.btnCost, () => ToolTip.showTips(this.btnCost, { id: spriteOf(this.form.prayId) }));
    this.onEvent(globalEvent.USER_LEVEL_UP, this.showPary);
    guide.provideTargets(this, 'prayModule', (name) => (name ? undefined : null));
  }

  override initOver(): void {
    const { arc } = this;
    arc.hScrollBarSkin = '';
    arc.list.spaceX = 100;
    arc.setRollRation(0.91);
    arc.itemRender = viewOf(PaintItemUI);
    // Runs with an index into `forms`. A locked form has a grey picture, so a change of `havePray`
    // shows only after the list is drawn again.
    arc.renderHandler = ({ img }, index) => {
      img.skin = pathConfig.getPrayUI(this.forms[index].prayId);
      img.gray = !this.forms[index].havePray;
    };
    // `initOver` and `flip` only set `showIndex`; the texts and buttons follow through this
    // handler.
    arc.showHandler = () => this.showPary();
    this.boxForms.addChild(arc.list);
    // The array comes after the handlers that draw it and before the index that points into it.
    arc.array = this.forms;
    arc.showIndex = this.firstIndex();
  }

  override popupOver(): void {
    guide.reportState('waitPrayModuleOpen');
  }

  protected override closeOver(): void {
    // Only the arc's list is a child of the screen, so the arc itself is released here.
    this.arc.dispose();
  }

  private get form(): pb.pray_info {
    return this.forms[this.arc.showIndex];
  }

  private async getRolePrays(): Promise<void> {
    const { prayLists } = await net.sendAndWait(new pb.cs_get_leading_role_pray());
    // An empty list must stop here: `form` would be undefined, and `showPary` could not read its
    // fields.
    if (prayLists.length === 0) throw new Error("the server has sent no forms of the player's own figure");
    this.forms = prayLists.toSorted((one, other) => one.prayId - other.prayId);
  }

  private firstIndex(): number {
    const isGuided = guide.isRunning() && guide.currentStep().mainID === PRAYER_GUIDE;
    // Without the guide the test fails for each form and gives -1. Suppose the worn form is at
    // index 3 and a guided one at 0: the arc starts at 0 during the guide, else at 3. If the worn
    // form is not in the list either, `Math.max` turns -1 into 0.
    const guided = this.forms.findIndex(({ prayId }) => isGuided && GUIDED_FORMS.includes(prayId));
    const worn = this.forms.findIndex(({ prayId }) => prayId === lead().skinId);
    return guided >= 0 ? guided : Math.max(0, worn);
  }

  private flip(by: number): void {
    // There is no range check here. `showPary` keeps the index valid by hiding the arrow at either
    // end.
    this.arc.showIndex += by;
  }

  private showPary(): void {
    const { prayId, havePray, haveSpi } = this.form;
    const { name, Identity, battleType, suitId } = xls.get('godprayBase').get(prayId)!;
    this.txName.text = name;
    this.imgAttrIco.skin = pathConfig.getRoleAttrIco(Identity);
    this.imgCareer.skin = pathConfig.getRoleBattleTypeIcon(battleType);
    // These totals belong to the player's figure as it is now, not to the form on show, so
    // flipping through the forms does not change them.
    this.txHp.text = pareseNumb(lead().getAttrInfo(HP).total);
    this.txAtk.text = pareseNumb(lead().getAttrInfo(ATTACK).total);
    this.txDef.text = pareseNumb(lead().getAttrInfo(DEFENCE).total);
    const icons = [this.skill1, this.skill2, this.skill3];
    // The order of the skills is the order of the icons. A missing skill must clear its icon, or
    // the one from the previous form would stay.
    for (const [slot, skill] of formSkills(prayId).entries()) {
      icons[slot].skin = skill ? pathConfig.getSkillIcon(skill.skillId) : '';
    }
    this.imgProcess.skin = havePray ? 'pray/t_b_swzd.png' : 'pray/t_b_sq.png';
    // An unlocked form can be chosen unless it is already worn. A locked one can be unlocked only
    // if `haveSpi` is set.
    this.btnProcess.disabled = havePray ? prayId === lead().skinId : !haveSpi;
    setActionKey(this.btnProcess, prayId);
    // The suit is on offer only for an unlocked form that has one; a `suitId` of 0 means none.
    this.btnBuy.disabled = !havePray || suitId === 0;
    this.btnLeft.visible = this.arc.showIndex > 0;
    // With five forms, index 0 hides the left arrow and index 4 the right one. A single form hides
    // both.
    this.btnRight.visible = this.arc.showIndex < this.forms.length - 1;
    this.updateSpriteInfo();
  }

  private updateSpriteInfo(): void {
    const { prayId, havePray } = this.form;
    const spriteId = spriteOf(prayId);
    this.boxNeedPet.visible = spriteId !== 0;
    // The parts below may keep the previous form's pictures, as their box is hidden.
    if (spriteId === 0) return;
    this.btnCost.skin = ItemsInfo.getItemIconUrl(spriteId);
    this.btnCost.filters = havePray ? null : SLEEPING;
    this.imgNoPray.visible = !havePray;
    this.imgBot.skin = havePray ? 'pray/nest_lit.png' : 'pray/nest.png';
  }

  private async onProcess(): Promise<void> {
    // Keeps the form from before the wait, so that the unlocking is marked on the right one even
    // if the arc moves meanwhile.
    const { form } = this;
    if (form.havePray) {
      await this.wait(RoleManager.instance.wearPrayForm(form.prayId));
      this.showPary();
      return;
    }
    await this.wait(RoleManager.instance.unlockPrayForm(form.prayId));
    // Set only after the wait succeeds, so a failed request leaves the form locked. The list needs
    // its own refresh to lose the grey, as `showPary` does not redraw the arc.
    form.havePray = 1;
    this.arc.list.refresh();
    this.showPary();
    guide.reportAction('clickPrayIcon');
  }

  private openPanel(): void {
    this.attrPanel ??= new AttrPanel();
    this.attrPanel.show(this.form.prayId);
    DialogMgr.ins.openOver(this, this.attrPanel);
  }

  private openSuit(): void {
    this.suitPanel ??= new SuitPanel();
    this.suitPanel.show(this.form.prayId);
    DialogMgr.ins.openOver(this, this.suitPanel);
  }

  /**
   * Closes the screen and opens the lineup. If the guide has asked for that, goes on with the guide in the lineup. Its
   * usual next steps begin on the home screen.
   */
  private closeView(): void {
    // The next screen is registered before `destroy`, so that it is known when this one closes.
    this.openAfterClose('formation.FormationModule');
    this.destroy();
    if (guide.currentStep().operationBehavior !== 'clickClosePrayModule') return;
    GuideMainManager.instance.skipStep(...GUIDE_GOES_ON);
    GuideMainManager.instance.startGuide();
  }
}
