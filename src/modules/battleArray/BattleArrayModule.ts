/*
 * Lets the player arrange roles and prayers by dragging, and saves the result on closing.
 * `initOver` takes the arrays from `lineup`, edits assign new arrays to `seats` and `prayers`, and
 * `closeOver` hands them back. The index in these arrays is the seat or slot, and the value is an
 * id or `EMPTY`. Drops from the drawer arrive through `dropRole` and `dropPray`, while drags
 * between seats go from `onMouseDown` to `onEnd`. The drawer asks back through `checkSeat` and
 * `checkPray`, so it has to be refilled when the set of ids in use changes.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { RoleManager } from '#clientCore/data/RoleManager';
import { FormationControl } from '#clientCore/formation/FormationControl';
import { SeatFigures } from '#clientCore/formation/SeatFigures';
import { followPointer } from '#core/component/followPointer';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { EMPTY, type SeatRefusal, seated, seatRefusal, swapped } from '#rules/formation';
import { STRONG_AGAINST } from '#rules/role';
import { BattleArrayModuleUI } from '#ui/battleArray/BattleArrayModuleUI';
import { type DrawerOwner, InfoPanel, ListType } from './panel/InfoPanel';

/** How far below a seat's middle its figure stands. */
const DIFF_Y = 25;
/** The guide waits until the drawer has slid open. */
const GUIDE_DELAY = 400;
const GUIDED_MOVE = 'changeRolePosition';
const REFUSALS: Record<SeatRefusal, string> = {
  'same character': '同一角色只能选择一个上阵~',
  lead: '主角不被允许替换下阵~',
  full: '上阵人数已达上限~',
};

const lineup = FormationControl.instance;

/** The index of the first node under the pointer, or -1. */
function firstHit(nodes: readonly Sprite[], { stageX, stageY }: SpriteEvent): number {
  return nodes.findIndex((node) => {
    const { x, y } = node.globalToLocal(stageX, stageY);
    return node.hitsSelf(x, y);
  });
}

/**
 * The lineup: which roles sit in which seats, and which prayers they take along. It edits copies, which are saved
 * whenever the screen closes.
 */
export class BattleArrayModule extends viewOf(BattleArrayModuleUI) implements DrawerOwner {
  private readonly seatViews = [this.box1, this.box2, this.box3, this.box4, this.box5, this.box6];
  private readonly prayViews = [this.praySkill1, this.praySkill2, this.praySkill3];
  private readonly figures = new SeatFigures(this.boxFigures, this.seatViews, DIFF_Y);
  private readonly infoPanel = this.addChild(new InfoPanel(this));
  private readonly elements = this.bindList(this.listElements, {
    render: ({ imgStrong, imgWeak }, [strong, weak]: (typeof STRONG_AGAINST)[number]) => {
      imgStrong.skin = pathConfig.getRoleAttrIco(strong);
      imgWeak.skin = pathConfig.getRoleAttrIco(weak);
    },
  });
  /**
   * Stays empty until `initOver`, which is how `closeOver` tells that there is nothing to save.
   */
  private seats: readonly number[] = [];
  private prayers: readonly number[] = [];

  override init(_?: undefined): void {
    this.addPreLoad(lineup.initXml());
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    BC.addEvent(this, this.box, Events.MOUSE_DOWN, this, this.onMouseDown);
    for (const { btnAdd } of this.prayViews) this.onClick(btnAdd, this.onPrayClick);
    // A higher level can open another seat, which changes the limit text.
    this.onEvent(globalEvent.USER_LEVEL_UP, this.showSeats);
    guide.provideTargets(this, 'battleArrayModule', (name) =>
      name === 'box1_pro' ? this.box2.pro : undefined,
    );
  }

  override initOver(): void {
    this.elements.array = STRONG_AGAINST;
    this.seats = lineup.seatArr;
    this.prayers = lineup.praySkillArr;
    this.showSeats();
    this.showPrayers();
    // The drawer sorts ids in use to the front by asking `checkSeat`, so `seats` must be filled by
    // now.
    this.infoPanel.start();
  }

  override popupOver(): void {
    timer.once(GUIDE_DELAY, this, () => guide.reportState('battleArrayModuleOpen'));
  }

  /**
   * Sends the changes before the next screen opens, which waits for the replies. `seats` is empty if the screen failed
   * to open.
   */
  protected override closeOver(): void {
    this.figures.clear();
    // Saving here would replace the player's lineup with an empty one.
    if (this.seats.length === 0) return;
    lineup.setSeatArray(this.seats);
    lineup.setSkillArray(this.prayers);
    guide.reportAction('clickBattelModuleCloseBtn');
  }

  // ---- for the drawer

  checkSeat(role: number): boolean {
    return this.seats.includes(role);
  }

  checkPray(skill: number): boolean {
    return this.prayers.includes(skill);
  }

  dropRole(role: number, release: SpriteEvent): void {
    const seat = this.seatAt(release);
    if (seat < 0) return;
    // A refused role leaves `seats` as they were; an accepted one takes the place of whoever sat
    // there, who then counts as free in the drawer.
    const refusal = seatRefusal(this.seats, seat, role, lineup.seating);
    if (refusal) alert.showFWords(REFUSALS[refusal]);
    else this.seats = this.seats.with(seat, role);
    this.showSeats();
    this.infoPanel.refill();
  }

  dropPray(skill: number, release: SpriteEvent): void {
    const slot = firstHit(this.prayViews, release);
    if (slot < 0) return;
    // `with` copies the array and replaces one slot, so [7, 8, 9] with slot 1 set to 4 gives [7,
    // 4, 9].
    this.prayers = this.prayers.with(slot, skill);
    this.showPrayers();
    this.infoPanel.refill();
  }

  // ---- moving seated roles

  /**
   * Returns the index of the seat under the pointer, or -1. A figure may cover part of the seat behind it, so this first
   * looks for a figure.
   */
  private seatAt(pointer: SpriteEvent): number {
    const figure = this.figures.seatUnder(this.seats, pointer);
    return figure >= 0 ? figure : firstHit(this.seatViews, pointer);
  }

  private onMouseDown(press: SpriteEvent): void {
    const from = this.seatAt(press);
    // Outside the seats `from` is -1, which gives `undefined`, so the press is ignored.
    const role = this.seats[from];
    if (!role) return;
    followPointer(this, press, () => {
      // Only the drawing of the seat is emptied. `seats` keeps the role during the drag, so
      // `showSeats` at the end brings it back unless `onEnd` has moved or removed it.
      this.updateBox(from, EMPTY);
      return {
        move: (event) => this.figures.moveToPointer(role, event),
        drop: (release) => this.onEnd(from, release),
        end: () => this.showSeats(),
      };
    });
  }

  /**
   * Decides what a release means: on another seat the two seats are exchanged, and outside the
   * seats the role is taken out unless it is the lead or the guide is asking for a move. The seats
   * are not drawn here, because `end` redraws them.
   */
  private onEnd(from: number, release: SpriteEvent): void {
    const to = this.seatAt(release);
    if (to === from) return;
    if (to >= 0) {
      this.seats = swapped(this.seats, from, to);
      guide.reportAction(GUIDED_MOVE);
    } else if (this.seats[from] === lineup.seating.lead) {
      alert.showFWords('主角不被允许下阵哦~');
    } else if (guide.currentStep().operationBehavior === GUIDED_MOVE) {
      // The guide covers the drawer, so the player could not take a removed role back from there.
      alert.showFWords('要放到另一个圆圈里哦~');
    } else {
      this.seats = this.seats.with(from, EMPTY);
      // A swap needs no refill, since the same roles stay seated.
      this.infoPanel.refill();
    }
  }

  private onPrayClick(): void {
    // Neither call changes anything if the drawer is already open at the prayers, so the button
    // can be clicked repeatedly.
    this.infoPanel.onShowPanel();
    this.infoPanel.updateView(ListType.PRAY);
  }

  // ---- drawing

  private showSeats(): void {
    for (const [seat, role] of this.seats.entries()) this.updateBox(seat, role);
    this.figures.show(this.seats);
    const { nextSlotLv } = GlobalConfig;
    const next = nextSlotLv > 0 ? `（${nextSlotLv}）级开启下一位置` : '';
    // Computed from the edited seats, so the player sees the power before saving.
    this.fightClip.value = lineup.powerOf(this.seats);
    this.txtLimit.text = `已上阵${seated(this.seats).length}/${lineup.seating.capacity}${next}`;
  }

  private updateBox(seat: number, roleId: number): void {
    const { bg, num, starBg, starLv, pro, battleType } = this.seatViews[seat];
    const role = RoleManager.instance.getRoleById(roleId);
    // `role` is missing for an empty seat. Its number stays visible at half strength, and these
    // parts are hidden.
    for (const part of [bg, starBg, starLv, pro, battleType]) part.visible = !!role;
    num.text = seat + 1;
    num.alpha = role ? 1 : 0.5;
    if (!role) return;
    starLv.text = role.star;
    pro.skin = pathConfig.getRoleAttrIco(role.Identity);
    battleType.skin = pathConfig.getRoleBattleTypeIcon(role.xlsId.battleType);
  }

  private showPrayers(): void {
    for (const [slot, skill] of this.prayers.entries()) {
      this.prayViews[slot].ico.skin = skill === EMPTY ? '' : pathConfig.getPraySkillIcon(skill);
    }
  }
}
