import * as alert from '#clientCore/alert/alert';
import { RoleManager } from '#clientCore/data/RoleManager';
import { FormationControl, type PartnerSlot } from '#clientCore/formation/FormationControl';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { UIManager } from '#clientCore/main/UIManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { pendingSettled } from '#core/net/pendingWork';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { EMPTY } from '#rules/formation';
import { FormationModuleUI } from '#ui/formation/FormationModuleUI';
import { type Lacking, NoSelectDialog } from './dialog/NoSelectDialog';
import { PrayDialog } from './dialog/PrayDialog';
import { PraySkillDragControl } from './PraySkillDragControl';
import { isLocked, showLead, showSlot } from './roleCards';

const PRAY_FORMS = 15;
/** How far the cards are raised and lowered in turn. */
const ZIGZAG = 20;
const COMES_BACK = { openWhenClose: 'formation.FormationModule' } as const;
const GUIDED_CARDS = ['listRoldCell_0', 'listRoldCell_1'];
/**
 * The guide that fills the first two slots. `stepAfterSlot` is the step to go on with if that slot is already filled.
 */
const TEAM_LESSON = { id: 17, endStep: 13, stepAfterSlot: [7, 10] };

const lineup = FormationControl.instance;
const holdsRole = (entry: PartnerSlot): entry is number => entry !== undefined && entry > EMPTY;

/** The team: the player's own figure, five partner slots and three prayers. Every change is saved at once. */
export class FormationModule extends viewOf(FormationModuleUI) {
  private readonly slots = this.bindList(this.list, { render: showSlot, onTap: this.onSlotClick });
  private _pray?: PrayDialog;
  private _noSelect?: NoSelectDialog;

  override init(): void {
    this.addPreLoad(lineup.initXml());
    this.slots.placeHandler = (card, slot) => {
      card.y += (slot % 2 === 0 ? -ZIGZAG : ZIGZAG) / this.slots.scaleY;
    };
  }

  override addEventListeners(): void {
    this.onClick(this.btnBack, this.destroy);
    this.onClick(this.btnFoster, this.goFoster);
    this.onClick(this.btnFormation, this.goFormation);
    this.onClick(this.roleSelf, this.onChangeSelfPray);
    this.onEvent(globalEvent.EV_SLOT_INFO_UPDATE, this.showSlots);
    this.onEvent('EV_GO_TO_MODULE', this.destroy);
    this.onEvent('own_form_changed', () => showLead(this.roleSelf));
    this.onEvent(globalEvent.USER_LEVEL_UP, () => showLead(this.roleSelf));
    guide.provideTargets(this, 'formationModule', (name) =>
      name ? (this.slots.getCell(GUIDED_CARDS.indexOf(name)) ?? undefined) : null,
    );
  }

  override initOver(): void {
    this.showSlots();
    showLead(this.roleSelf);
    new PraySkillDragControl(this, (slot, skill) => this.onSkillClick(slot, skill));
  }

  override popupOver(): void {
    UIManager.showCoinBox(this);
    if (!this.skipFilledSlots()) guide.reportState('formationModuleOpen');
  }

  protected override closeOver(): void {
    guide.reportAction('clickFormationCloseBtn');
  }

  private showSlots(): void {
    this.slots.array = lineup.slotArr;
  }

  /** Skips the guide's steps for slots that already have a partner. */
  private skipFilledSlots(): boolean {
    const manager = GuideMainManager.instance;
    const { mainID, stepID, showMaskBehavior } = manager.curGuideInfo;
    if (showMaskBehavior !== 'formationModuleOpen') return false;
    if (mainID !== TEAM_LESSON.id || stepID >= TEAM_LESSON.endStep) return false;
    const step = TEAM_LESSON.stepAfterSlot.findLast((_, slot) => holdsRole(lineup.slotArr[slot]));
    if (!step) return false;
    manager.skipStep(mainID, step);
    manager.startGuide();
    return true;
  }

  private async onSlotClick(entry: PartnerSlot, _card: unknown, slot: number): Promise<void> {
    if (entry === undefined || isLocked(slot)) return;
    guide.reportAction('clickSelectRole');
    // Until the reply to the last choice, the slots do not show it, and the list would offer the same role again.
    await this.wait(pendingSettled());
    // The player may have tapped another slot meanwhile. This list would then be refused, and the currency bar would
    // appear over the other one.
    if (!ModuleManager.opening) void this.openRoleSelect(slot);
  }

  private async openRoleSelect(slot: number): Promise<void> {
    const current = Math.max(lineup.slotArr[slot] ?? EMPTY, EMPTY);
    if (lineup.getPartnerArrBySelectId(current).length === 0) {
      this.openNoSelectDiag('role');
      return;
    }
    const roles = RoleManager.instance;
    const filterIds = lineup.slotArr.filter(holdsRole).filter((id) => id !== current);
    const partners = roles.getAllRoles().filter(({ isLead }) => !isLead);
    const list = partners.map(({ id }) => id).filter((id) => !filterIds.includes(id));
    const chosen = await this.withoutCoinBox(
      roles.openRoleSelect({ list, initSelectId: current, mustSelect: false, filterIds }),
    );
    if (chosen !== undefined && chosen !== current) await lineup.setSlotArray(chosen, slot);
  }

  private onSkillClick(slot: number, skill: number): void {
    if (lineup.getPraySkillArrBySelectId(skill).length === 0) {
      this.openNoSelectDiag('pray');
      return;
    }
    this._pray ??= new PrayDialog();
    const picker = this._pray;
    picker.show(skill, slot);
    DialogMgr.ins.openOver(this, picker);
    void this.withoutCoinBox(new Promise((resolve) => picker.once(Events.CLOSE, this, resolve)));
    guide.reportAction('clickPraySkillIcon');
  }

  /** Hides the currency bar while a picker is open: the pickers are so tall that it would cover their titles. */
  private withoutCoinBox<Result>(picking: Promise<Result>): Promise<Result> {
    UIManager.releaseCoinBox(this);
    return picking.finally(() => !this.closed && UIManager.showCoinBox(this));
  }

  private openNoSelectDiag(title: Lacking): void {
    this._noSelect ??= new NoSelectDialog();
    this._noSelect.show(title);
    DialogMgr.ins.openOver(this, this._noSelect);
  }

  private onChangeSelfPray(): void {
    if (!SystemOpenManager.ins.getIsOpen(PRAY_FORMS)) {
      alert.showFWords('神祈功能尚未开启');
      return;
    }
    this.destroy();
    guide.reportAction('clickSelfRole');
    void ModuleManager.open('pray.PrayModule');
  }

  private goFoster(): void {
    this.destroy();
    guide.reportAction('clickFormationFosterBtn');
    void ModuleManager.open('foster.FosterModule', undefined, COMES_BACK);
  }

  private goFormation(): void {
    this.destroy();
    guide.reportAction('clickFormationBtn');
    void ModuleManager.open('battleArray.BattleArrayModule', undefined, COMES_BACK);
  }
}
