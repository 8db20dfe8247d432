/*
 * Lays out a role's forms as cards on a scroll bar, and keeps the selected form in step with the
 * card in the middle. `show` builds the list and snaps to the main form; taps and the end of a
 * drag also go through `snapTo`, which calls `select` and so `showDetail`. The index of a form in
 * `formIds` is also the index of its card and, times `CARD_WIDTH`, its scroll position. Other
 * parts of the screen learn of a change through events.
 */
import * as alert from '#clientCore/alert/alert';
import { tellReward } from '#clientCore/alert/tellReward';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { MissedRewards } from '#clientCore/notice/MissedRewards';
import { ignoreDoubleTap, setActionKey } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { ScrollBar } from '#engine/ScrollBar';
import { INK } from '#ui/commonUI/text';
import { AwakePanelUI } from '#ui/roleChain2/AwakePanelUI';
import { AwakeAnimatePanel } from './AwakeAnimatePanel';
import { AwakeCard } from './AwakeCard';
import { awakeningOf } from './awakeningOf';
import { EV_REFRESH_LEFT_HEAD, EV_SHOW_ROLE_BIG_IMAGE } from './events';
import { GetFairyPanel } from './GetFairyPanel';

const CARD_WIDTH = 130;
const CENTRAL_X = 230;
/**
 * A card shrinks by its distance from the middle divided by this: a direct neighbour, 130 away,
 * has the scale 1 - 130 / 600, about 0.78.
 */
const SCALE_DIVISOR = 600;
/**
 * This limit is reached 420 away from the middle, so the fourth card to either side and those
 * beyond it have the same size.
 */
const SMALLEST_SCALE = 0.3;
const SNAP_TIME = 200;
const ROLL_RATIO = 0.8;
const CONDITION_ROWS = [0, 1, 2] as const;

/** A role's forms, as a carousel of cards. The player can awaken a form, and choose the main one. */
export class RoleAwakePanel extends viewOf(AwakePanelUI) {
  /** The ids of the role's forms. The base role comes first. */
  private formIds: number[] = [];
  private selectedId = 0;
  /**
   * The cards are kept and reused from role to role. Their number grows to that of the longest
   * list of forms so far, and `fillCards` hides the surplus.
   */
  private readonly cards: AwakeCard[] = [];
  /** The scroll position of the cards. At 0 the first card is in the middle. */
  private readonly scroll = new ScrollBar(false);

  constructor() {
    super();
    this.onDeliberateClick(this.btnAwake, this.awaken);
    this.onClick(this.btnSetMain, this.setMain);
    const { scroll } = this;
    scroll.rollRatio = ROLL_RATIO;
    scroll.mouseWheelEnable = false;
    scroll.target = this.boxCardCon;
    scroll.on(Events.START, this, this.showFronts);
    scroll.on(Events.CHANGE, this, this.layOut);
    // Rounds to the nearest card, with an exact half going to the lower one: 200 / 130 - 0.5 is
    // about 1.04 and gives card 2, while 195 gives card 1. The lower bound keeps the index from
    // being negative.
    scroll.on(Events.END, this, () => this.snapTo(Math.max(0, Math.ceil(scroll.value / CARD_WIDTH - 0.5))));
  }

  /** Shows a role, and selects its main form. The cards scroll only if the panel has shown another role before. */
  show(roleId: number): void {
    // For the role already shown, the cards and their order stay as they are, and the selection
    // goes back to the main form. Before the first role `formIds` is empty, so this does not
    // match.
    if (roleId === this.formIds[0]) {
      this.select(this.mainId);
      return;
    }
    const forms = xls
      .get('awakeBase')
      .getValues()
      .filter(({ froleID }) => froleID === roleId);
    this.formIds = [roleId, ...forms.map(({ rroleID }) => rroleID)];
    while (this.cards.length < this.formIds.length) this.addCard(this.cards.length);
    this.fillCards();
    // Movement left over from the former role must end before the range and the position are set
    // for the new one.
    this.scroll.stopScroll();
    // `forms` leaves out the base role, so the range ends with the last card in the middle: three
    // forms besides the base give 0 to 390.
    this.scroll.setScroll(0, forms.length * CARD_WIDTH, 0);
    this.layOut();
    this.snapTo(this.formIds.indexOf(this.mainId));
  }

  /** The id of the main form. It is the base role, unless the player has chosen another form. */
  private get mainId(): number {
    const [baseId] = this.formIds;
    // The choice of main form is stored on the base role, which therefore has to be owned. An id
    // outside the list falls back to the base role.
    const { curAwake } = RoleManager.instance.getRoleById(baseId)!.srvData;
    return this.formIds.includes(curAwake) ? curAwake : baseId;
  }

  private addCard(index: number): void {
    const card = new AwakeCard();
    card.name = `card${index}`;
    // The handler keeps the index and not the form id, because the card will show other forms
    // later.
    card.on(Events.CLICK, this, (event: SpriteEvent) => this.onCardTap(index, event));
    // The sprite's box has to be a target of its own, so that `onCardTap` can tell a tap on it
    // from a tap on the rest of the card.
    card.boxFairy.mouseEnabled = true;
    this.cards.push(card);
  }

  private fillCards(): void {
    for (const [index, card] of this.cards.entries()) {
      card.visible = index < this.formIds.length;
      if (card.visible) card.fill(this.formIds[index]);
    }
  }

  private layOut(): void {
    for (const [index, card] of this.cards.entries()) {
      const offset = index * CARD_WIDTH - this.scroll.value;
      card.x = CENTRAL_X + offset;
      card.scaleX = card.scaleY = Math.max(SMALLEST_SCALE, 1 - Math.abs(offset) / SCALE_DIVISOR);
    }
    // Adding the cards from the smallest to the largest puts the card nearest the middle on top of
    // its neighbours.
    for (const card of this.cards.toSorted((a, b) => a.scaleX - b.scaleX)) this.boxCardCon.addChild(card);
  }

  private onCardTap(index: number, { target }: SpriteEvent): void {
    const card = this.cards[index];
    ignoreDoubleTap();
    // The first tap on a side card brings it to the middle. Turning it over or asking for its
    // sprite takes a tap on the card that is already selected.
    if (this.formIds[index] !== this.selectedId) {
      this.snapTo(index);
      guide.reportAction('clickSelectRoleForm');
    } else if (target.isWithin(card.boxFairy)) {
      const source = new GetFairyPanel();
      DialogMgr.ins.openOver(this, source);
      source.show(this.selectedId);
    } else card.turnOver();
  }

  private showFronts(): void {
    for (const card of this.cards) card.showFront();
  }

  private snapTo(index: number): void {
    this.showFronts();
    this.scroll.tweenTo(index * CARD_WIDTH, SNAP_TIME);
    // The selection changes at once, while the cards are still moving.
    this.select(this.formIds[index]);
  }

  private select(formId: number): void {
    // The large picture is announced for a different form. Selecting the same form again just
    // refreshes the details.
    if (formId !== this.selectedId) EventManager.event(EV_SHOW_ROLE_BIG_IMAGE, formId);
    this.selectedId = formId;
    this.showDetail();
  }

  private showDetail(): void {
    const isOwned = RoleManager.instance.getRoleById(this.selectedId) !== null;
    this.btnSetMain.visible = isOwned && this.mainId !== this.selectedId;
    for (const button of [this.btnSetMain, this.btnAwake]) setActionKey(button, this.selectedId);
    this.btnAwake.visible = this.boxCondition.visible = !isOwned;
    if (isOwned) return;
    // The layout has three rows for conditions, so later ones are cut off and do not count for the
    // button either.
    const conditions = RoleManager.instance
      .getAwakeConditions(this.selectedId)
      .slice(0, CONDITION_ROWS.length);
    for (const index of CONDITION_ROWS) {
      const condition = conditions.at(index);
      this[`condition_${index}`].visible = condition !== undefined;
      if (!condition) continue;
      this[`imgOk_${index}`].visible = condition.ok;
      this[`txtCon_${index}`].text = condition.title;
      this[`txtConNum_${index}`].text = condition.num;
      this[`txtConNum_${index}`].color = condition.ok ? INK.good : INK.plain;
    }
    // `every` is true for an empty list, so a form without conditions can be awakened.
    this.btnAwake.disabled = !conditions.every(({ ok }) => ok);
  }

  private async awaken(): Promise<void> {
    // The row is taken before the wait, as the player can select another form until the reply
    // arrives.
    const row = awakeningOf(this.selectedId)!;
    const awakened = RoleManager.instance.awake(row.awakeID);
    guide.reportAction('clickAwakeBtn');
    const reply = await awakened;
    if (!this.displayed) {
      // If the reply is lost, `MissedRewards` shows the new form.
      if (reply) tellReward([new GoodsInfo(row.rroleID, 1)]);
      return;
    }
    // The ceremony shows this form, so `MissedRewards` is told beforehand not to present it as
    // well.
    MissedRewards.markShown([row.rroleID]);
    const ceremony = new AwakeAnimatePanel();
    ceremony.setData(row);
    ceremony.once(Events.CLOSE, this, this.afterCeremony);
    DialogMgr.ins.openOver(this, ceremony);
    guide.reportAction('clickSureAwakeBtn');
  }

  private afterCeremony(): void {
    if (!this.displayed) return;
    this.showDetail();
    // The selected id is unchanged, so `select` would not send this. The picture still has to be
    // redrawn, as the form is now owned and loses its dark filter.
    EventManager.event(EV_SHOW_ROLE_BIG_IMAGE, this.selectedId);
    EventManager.event(EV_REFRESH_LEFT_HEAD);
    this.fillCards();
  }

  private async setMain(): Promise<void> {
    // Both ids are fixed before the wait, so that the check below concerns the form that was asked
    // for.
    const formId = this.selectedId;
    const [baseId] = this.formIds;
    await this.wait(RoleManager.instance.setAwakeMain(baseId, formId));
    this.showDetail();
    // Success is read from the role's data: the message appears if the stored main form is now the
    // requested one.
    if (RoleManager.instance.getRoleById(baseId)!.srvData.curAwake === formId)
      alert.showFWords('主打设置成功！');
  }
}
