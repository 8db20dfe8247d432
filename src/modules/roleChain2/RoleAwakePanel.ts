import * as alert from '#clientCore/alert/alert';
import { RoleManager } from '#clientCore/data/RoleManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { followPointer } from '#core/component/followPointer';
import { EventManager } from '#core/event/EventManager';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { Tween } from '#engine/Tween';
import { INK } from '#ui/commonUI/text';
import { AwakePanelUI } from '#ui/roleChain2/AwakePanelUI';
import { AwakeAnimatePanel } from './AwakeAnimatePanel';
import { AwakeCard } from './AwakeCard';
import { awakeningOf } from './awakeningOf';
import { EV_REFRESH_LEFT_HEAD, EV_SHOW_ROLE_BIG_IMAGE } from './events';
import { GetFairyPanel } from './GetFairyPanel';

const CARD_WIDTH = 130;
const CENTRAL_X = 230;
const SCALE_DIVISOR = 600;
const SMALLEST_SCALE = 0.3;
const SNAP_TIME = 200;
const DRAG_DISTANCE = 10;
const SHOWN_CONDITIONS = 3;

/** A role's forms as a carousel of cards, to be awakened and made the main one. */
export class RoleAwakePanel extends viewOf(AwakePanelUI) {
  /** The base role first. */
  private formIds: number[] = [];
  private selectedId = 0;
  private readonly cards: AwakeCard[] = [];
  private centred = 0;
  private wasDragged = false;

  constructor() {
    super();
    this.onClick(this.btnAwake, this.awaken);
    this.onClick(this.btnSetMain, this.setMain);
    this.boxCardCon.on(Events.MOUSE_DOWN, this, this.onPress);
  }

  /** The index of the card in the middle; a fraction while the cards move. */
  get centre(): number {
    return this.centred;
  }
  set centre(index: number) {
    this.centred = index;
    for (const [place, card] of this.cards.entries()) {
      const offset = (place - index) * CARD_WIDTH;
      card.x = CENTRAL_X + offset;
      card.scaleX = card.scaleY = Math.max(SMALLEST_SCALE, 1 - Math.abs(offset) / SCALE_DIVISOR);
    }
    for (const card of this.cards.toSorted((a, b) => a.scaleY - b.scaleY)) this.boxCardCon.addChild(card);
  }

  show(roleId: number): void {
    if (roleId !== this.formIds[0]) {
      const forms = xls
        .get('awakeBase')
        .getValues()
        .filter(({ froleID }) => froleID === roleId);
      this.formIds = [roleId, ...forms.map(({ rroleID }) => rroleID)];
      while (this.cards.length < this.formIds.length) this.addCard(this.cards.length);
      this.fillCards();
      this.centre = 0;
    }
    this.snapTo(Math.max(0, this.formIds.indexOf(this.mainId)));
  }

  private get mainId(): number {
    const [baseId] = this.formIds;
    return RoleManager.instance.getRoleById(baseId)!.srvData.curAwake || baseId;
  }

  private addCard(index: number): void {
    const card = new AwakeCard();
    card.name = `card${index}`;
    card.on(Events.CLICK, this, (event: SpriteEvent) => this.onCardTap(index, event));
    card.boxFairy.mouseEnabled = true;
    this.cards.push(card);
  }

  private fillCards(): void {
    for (const [index, card] of this.cards.entries()) {
      card.visible = index < this.formIds.length;
      if (card.visible) card.fill(this.formIds[index]);
    }
  }

  private onPress(press: SpriteEvent): void {
    const { stageX } = press;
    const start = this.centre;
    this.wasDragged = false;
    followPointer(this, press, () => ({
      move: (event) => {
        const travel = stageX - event.stageX;
        this.wasDragged ||= Math.abs(travel) > DRAG_DISTANCE;
        if (!this.wasDragged) return;
        this.stopCards();
        this.centre = Math.min(Math.max(start + travel / CARD_WIDTH, 0), this.formIds.length - 1);
      },
      end: () => {
        if (this.wasDragged) this.snapTo(Math.ceil(this.centre - 0.5));
      },
    }));
  }

  private onCardTap(index: number, { target }: SpriteEvent): void {
    if (this.wasDragged) return;
    const card = this.cards[index];
    if (this.formIds[index] !== this.selectedId) {
      this.snapTo(index);
      guide.did('clickSelectRoleForm');
    } else if (target.isWithin(card.boxFairy)) {
      const source = new GetFairyPanel();
      DialogMgr.ins.openOver(this, source);
      source.show(this.selectedId);
    } else void card.flip();
  }

  private stopCards(): void {
    Tween.clearAll(this);
    for (const card of this.cards) card.showFront();
  }

  private snapTo(index: number): void {
    this.stopCards();
    Tween.to<RoleAwakePanel>(this, { centre: index }, SNAP_TIME);
    const formId = this.formIds[index];
    if (formId !== this.selectedId) EventManager.event(EV_SHOW_ROLE_BIG_IMAGE, formId);
    this.selectedId = formId;
    this.showDetail();
  }

  private showDetail(): void {
    const isOwned = RoleManager.instance.getRoleById(this.selectedId) !== null;
    this.btnSetMain.visible = isOwned && this.mainId !== this.selectedId;
    this.btnAwake.visible = this.boxCondition.visible = !isOwned;
    if (isOwned) return;
    const conditions = RoleManager.instance.getAwakeConditions(this.selectedId).slice(0, SHOWN_CONDITIONS);
    this.txtConditions.text = conditions
      .map(({ title, num, ok }) => `${title} ${num}${ok ? ' √' : ''}`)
      .join('\n');
    this.btnAwake.disabled = !conditions.every(({ ok }) => ok);
    this.txtConditions.color = this.btnAwake.disabled ? INK.plain : INK.good;
  }

  private async awaken(): Promise<void> {
    const row = awakeningOf(this.selectedId)!;
    const awakened = RoleManager.instance.awake(row.awakeID);
    guide.did('clickAwakeBtn');
    await this.wait(awakened);
    const ceremony = new AwakeAnimatePanel();
    ceremony.setData(row);
    ceremony.once(Events.CLOSE, this, this.afterCeremony);
    DialogMgr.ins.openOver(this, ceremony);
    guide.did('clickSureAwakeBtn');
  }

  private afterCeremony(): void {
    if (!this.displayed) return;
    this.showDetail();
    EventManager.event(EV_SHOW_ROLE_BIG_IMAGE, this.selectedId);
    EventManager.event(EV_REFRESH_LEFT_HEAD);
    this.fillCards();
  }

  private async setMain(): Promise<void> {
    const formId = this.selectedId;
    await this.wait(RoleManager.instance.setAwakeMain(this.formIds[0], formId));
    this.showDetail();
    if (this.mainId === formId) alert.showFWords('主打设置成功！');
  }
}
