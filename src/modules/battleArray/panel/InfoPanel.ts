import { RoleManager } from '#clientCore/data/RoleManager';
import { FormationControl } from '#clientCore/formation/FormationControl';
import { RoleFigure } from '#clientCore/formation/RoleFigure';
import { followPointer, type PointerFollower } from '#core/component/followPointer';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { List } from '#engine/List';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { PartnerItemUI } from '#ui/battleArray/item/PartnerItemUI';
import { SkillItemUI } from '#ui/battleArray/item/SkillItemUI';
import { InfoPanelUI } from '#ui/battleArray/panel/InfoPanelUI';
import { type PartnerCell, type SkillCell, showPartner, showSkill } from './cells';

export const ListType = { PARTNER: 0, PRAY: 1 } as const;
export type ListType = (typeof ListType)[keyof typeof ListType];

/** The screen with the seats, which the player fills from the drawer (`InfoPanel`). */
export interface DrawerOwner extends Sprite {
  /** The box with the seats. It moves up when the drawer opens. */
  box: Sprite;
  checkSeat(role: number): boolean;
  checkPray(skill: number): boolean;
  dropRole(role: number, release: SpriteEvent): void;
  dropPray(skill: number, release: SpriteEvent): void;
}

const LEFT = -170;
const OPEN = { y: 514.5, seatsY: 0, button: 'battleArray/btn_l_y_contract.png' };
const SHUT = { y: 708, seatsY: 98, button: 'battleArray/btn_l_y_expend.png' };
const HINTS: Record<ListType, string> = {
  [ListType.PARTNER]: '把精灵拖进圆圈就能上阵，拖到圆圈外面就会下阵',
  [ListType.PRAY]: '把技能拖到右边的格子里，按住可以看说明',
};
const SLIDE_TIME = 300;
const TIP_DELAY = 200;
/** The distance from a cell's left edge to the middle of its tip. */
const TIP_OFFSET = 100;
const ICON_SIZE = 94;

/** The drawer under the seats, from which partners and prayers are dragged. */
export class InfoPanel extends viewOf(InfoPanelUI) {
  /** The list that the player has chosen. */
  private type: ListType = ListType.PARTNER;
  /** The list in the cells. It changes only after the animation of the button that switches the lists. */
  private shown: ListType = ListType.PARTNER;
  private isShow = false;
  private readonly entries = this.list as Sprite as List<PartnerCell | SkillCell, number>;

  constructor(private readonly screen: DrawerOwner) {
    super();
    this.pos(LEFT, SHUT.y);
    this.entries.renderHandler = (cell, index) => this.listRender(cell, index);
    this.entries.mouseHandler = (event, index) => this.listMouse(event, index);
    this.entries.on(Events.MOUSE_DOWN, this, this.takeWhileGliding);
    this.ani1.on(Events.COMPLETE, this, this.showList);
    this.onClick(this.btnShow, this.onShow);
    this.onClick(this.btnChange, this.onChange);
  }

  /** Opens with the partners. Call it when the screen has set the seats. */
  start(): void {
    this.showList();
    this.onShowPanel();
  }

  onShowPanel(): void {
    if (!this.isShow) this.onShow();
  }

  updateView(type: ListType): void {
    if (type === this.type) return;
    this.type = type;
    this.ani1.reversed = type === ListType.PARTNER;
    this.ani1.play();
  }

  /** Fills the list. Partners or prayers in use come first. The others follow, and both groups are ordered by id. */
  refill(): void {
    const ids =
      this.shown === ListType.PRAY
        ? FormationControl.instance.getPraySkills()
        : RoleManager.instance.getAllRoles().map(({ id }) => id);
    const rank = (id: number) => (this.isInUse(id) ? 0 : 1);
    this.entries.array = ids.sort((one, other) => rank(one) - rank(other) || one - other);
    this.txtEmpty.visible = ids.length === 0;
  }

  private onChange(): void {
    this.updateView(this.type === ListType.PRAY ? ListType.PARTNER : ListType.PRAY);
  }

  private onShow(): void {
    this.cancleTip();
    this.isShow = !this.isShow;
    const { y, seatsY, button } = this.isShow ? OPEN : SHUT;
    this.btnShow.skin = button;
    this.txtHint.visible = this.isShow;
    Tween.clearAll(this);
    Tween.clearAll(this.screen.box);
    Tween.to<Sprite>(this, { y }, SLIDE_TIME, Ease.backOut);
    Tween.to(this.screen.box, { y: seatsY }, SLIDE_TIME);
  }

  private showList(): void {
    this.shown = this.type;
    this.txtHint.text = HINTS[this.shown];
    this.entries.array = [];
    this.entries.itemRender = this.shown === ListType.PRAY ? viewOf(SkillItemUI) : viewOf(PartnerItemUI);
    this.refill();
  }

  private isInUse(id: number): boolean {
    return this.shown === ListType.PRAY ? this.screen.checkPray(id) : this.screen.checkSeat(id);
  }

  private listRender(cell: PartnerCell | SkillCell, index: number): void {
    const id = this.entries.array[index];
    if ('txLv' in cell) showPartner(cell, id);
    else showSkill(cell, id);
    cell.imgUse.visible = cell.ico.gray = this.isInUse(id);
  }

  // ---- dragging

  private listMouse(press: SpriteEvent, index: number): void {
    if (press.type !== Events.MOUSE_DOWN) return;
    const id = this.entries.array[index];
    if (this.shown === ListType.PRAY)
      followPointer(this.screen, press, () => this.holdPray(id, index, press));
    else if (!this.isInUse(id)) followPointer(this.screen, press, () => this.dragRole(id, press));
  }

  /**
   * Passes a press to the cell under the pointer if the list is still gliding. The list itself uses such a press only
   * to stop.
   */
  private takeWhileGliding(press: SpriteEvent): void {
    const { entries } = this;
    if (press.target !== entries || !entries.scrollBar!.scrolling) return;
    const caught = entries.cells.find((cell) => {
      const { x, y } = cell.globalToLocal(press.stageX, press.stageY);
      return cell.hitsSelf(x, y);
    });
    if (caught) this.listMouse(press, entries.indexOf(caught));
  }

  private dragRole(role: number, press: SpriteEvent): PointerFollower {
    const figure = new RoleFigure(role);
    this.carry(figure, press);
    return {
      move: (event) => this.carry(figure, event),
      drop: (release) => this.screen.dropRole(role, release),
      end: () => figure.dispose(),
    };
  }

  /** Shows a prayer's description after a long press. The first move begins a drag, unless the prayer is in use. */
  private holdPray(skill: number, index: number, press: SpriteEvent): PointerFollower {
    const isFree = !this.isInUse(skill);
    let icon: Image | undefined;
    timer.once(TIP_DELAY, this, this.showTips, [skill, index]);
    return {
      move: (event) => {
        if (!icon && event.stageX === press.stageX && event.stageY === press.stageY) return;
        this.cancleTip();
        if (!isFree) return;
        icon ??= new Image(pathConfig.getPraySkillIcon(skill)).size(ICON_SIZE, ICON_SIZE);
        this.carry(icon, event, ICON_SIZE / 2);
      },
      drop: (release) => icon && this.screen.dropPray(skill, release),
      end: () => {
        this.cancleTip();
        icon?.dispose();
      },
    };
  }

  /**
   * Moves the dragged picture with the pointer. It is hidden while the pointer scrolls the list, until the pointer
   * leaves the list at the top.
   */
  private carry(thing: Sprite, { stageX, stageY }: SpriteEvent, halfSize = 0): void {
    const scrollBar = this.entries.scrollBar!;
    if (this.entries.globalToLocal(stageX, stageY).y < 0) scrollBar.stopScroll();
    const { x, y } = this.screen.globalToLocal(stageX, stageY);
    if (!thing.parent) this.screen.addChild(thing);
    thing.pos(x - halfSize, y - halfSize).visible = !scrollBar.scrolling;
  }

  private showTips(skill: number, index: number): void {
    const list = this.entries;
    this.boxTip.x = list.x + list.placeOf(index) - list.scrollBar!.value + TIP_OFFSET;
    this.txtTips.text = xls.get('SkillBase').get(skill)?.skillDesc ?? '';
    this.boxTip.visible = true;
  }

  private cancleTip(): void {
    timer.clear(this, this.showTips);
    this.boxTip.visible = false;
  }
}
