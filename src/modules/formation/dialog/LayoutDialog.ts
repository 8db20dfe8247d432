/*
 * Lets the player drag one seated figure onto another box, which swaps the two seats. `seats` is
 * the dialog's working order: it is taken from the lineup in `initOver`, replaced by each
 * successful drop and handed back in `hide`. `figures` draws that order in the boxes and also
 * moves the dragged figure along with the pointer.
 */
import { FormationControl } from '#clientCore/formation/FormationControl';
import { SeatFigures } from '#clientCore/formation/SeatFigures';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { followPointer } from '#core/component/followPointer';
import { BC } from '#core/event/BC';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { EMPTY, swapped } from '#rules/formation';
import { LayoutUI } from '#ui/formation/panel/LayoutUI';
import { firstWithin } from '../firstWithin';
import { PraySkillDragControl } from '../PraySkillDragControl';

const FEET_BELOW_MIDDLE = 30;
/**
 * About 44.7, measured from the middle of a box in the box's own coordinates. A release at exactly
 * this distance misses, as the comparison is strict.
 */
const DROP_REACH = Math.sqrt(2000);

const lineup = FormationControl.instance;

/** Rearranges the seated roles and the prayers, without adding or removing any. Saves the seats when it closes. */
export class LayoutDialog extends viewOf(LayoutUI) {
  override isDialog = true;
  private readonly boxes = [this.box1, this.box2, this.box3, this.box4, this.box5, this.box6];
  private readonly figures = new SeatFigures(this.boxFigures, this.boxes, FEET_BELOW_MIDDLE);
  private seats: readonly number[] = [];

  override init(): void {
    this.addPreLoad(lineup.initXml());
  }

  show(): Promise<void> {
    this.init();
    return DialogMgr.ins.open(this);
  }

  override addEventListeners(): void {
    this.onClick(this.btnBack, this.hide);
    for (const [seat, box] of this.boxes.entries()) {
      BC.addEvent(this, box, Events.MOUSE_DOWN, this, this.onStartDrag, [seat]);
    }
    new PraySkillDragControl(this);
  }

  override initOver(): void {
    this.seats = lineup.seatArr;
    this.figures.show(this.seats);
  }

  protected override closeOver(): void {
    this.figures.clear();
  }

  private hide(): void {
    lineup.setSeatArray(this.seats);
    DialogMgr.ins.close(this);
  }

  private onStartDrag(seat: number, press: SpriteEvent): void {
    const role = this.seats[seat];
    if (role === EMPTY) return;
    followPointer(this, press, () => {
      this.figures.moveToPointer(role, press);
      return {
        move: (event) => this.figures.moveToPointer(role, event),
        drop: (release) => this.onStopDrag(seat, release),
        // Redraws from `seats`, so a figure released out of reach goes back to its own box.
        end: () => this.figures.show(this.seats),
      };
    });
  }

  private onStopDrag(from: number, release: SpriteEvent): void {
    const to = firstWithin(this.boxes, DROP_REACH, release);
    // `to` is -1 when no box is in reach, and the order then stays as it was.
    if (to >= 0) this.seats = swapped(this.seats, from, to);
  }
}
