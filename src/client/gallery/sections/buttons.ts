/*
 * Shows buttons in their different states, shapes that react to the pointer, flowers that can be
 * dragged, and the last key and wheel movement. Dragging is spread over three handlers that share
 * one map: pressing a flower adds it, moving looks it up, and releasing removes it.
 */
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { ButtonsUI } from '#ui/gallery/ButtonsUI';
import type { Section } from '../main';

const RED_POINT = 1;

class Buttons extends viewOf(ButtonsUI) {
  private presses = 0;
  /**
   * Maps a touch id to the flower it holds, so several fingers can drag different flowers at once.
   */
  private readonly dragged = new Map<number, Sprite>();

  constructor() {
    super();
    this.btnPlain.on(Events.CLICK, this, this.countPress);
    this.btnToggle.on(Events.CHANGE, this, this.showToggle);
    RedPoint.updateAdd([RED_POINT]);
    this.btnRed.redPointArr = [RED_POINT];
    this.btnLocked.onSysOpenChange(1, false);
    for (const [shape, area] of [
      [this.starShape, this.star],
      [this.ballShape, this.ball],
    ] as const) {
      // The area that feels the pointer and the shape that changes colour are separate objects.
      area.on(Events.MOUSE_OVER, this, () => (shape.fillColor = '#ff9db5'));
      area.on(Events.MOUSE_OUT, this, () => (shape.fillColor = '#ffe99a'));
    }
    for (const flower of [this.drag1, this.drag2, this.drag3]) {
      flower.on(Events.MOUSE_DOWN, this, this.startDrag, [flower]);
    }
    this.btnUnder.on(Events.CLICK, this, () => (this.btnUnder.label = '点到了'));
    this.on(Events.MOUSE_WHEEL, this, this.showWheel);
    // These listen on the stage and not on the flower, so a drag goes on when the pointer leaves
    // the flower, and ends wherever it is released.
    stage.on(Events.MOUSE_MOVE, this, this.drag);
    stage.on(Events.MOUSE_UP, this, this.endDrag);
    stage.on(Events.KEY_DOWN, this, this.showKey);
    // The stage outlives this view. Without this, its listeners would go on calling a view that is
    // gone.
    this.on(Events.UNDISPLAY, stage, stage.offAllCaller, [this]);
  }

  private countPress(): void {
    this.txtCount.text = `按了 ${++this.presses} 次`;
  }

  private showToggle(): void {
    this.btnToggle.label = this.btnToggle.selected ? '开着' : '关着';
  }

  /**
   * The flower from the listener's argument list comes first, and the event follows it.
   */
  private startDrag(flower: Sprite, event: SpriteEvent): void {
    this.dragged.set(event.touchId, flower);
  }

  private drag(event: SpriteEvent): void {
    const flower = this.dragged.get(event.touchId);
    // A position is relative to the parent, so the stage point is converted to the parent's
    // coordinates. A touch that holds no flower gives undefined and is ignored.
    const point = flower?.parent?.globalToLocal(event.stageX, event.stageY);
    // Puts the flower's middle under the pointer: with a width of 80 and a point at x 200, x
    // becomes 160.
    if (flower && point) flower.pos(point.x - flower.width / 2, point.y - flower.height / 2);
  }

  private endDrag(event: SpriteEvent): void {
    this.dragged.delete(event.touchId);
  }

  private showKey(event: KeyboardEvent): void {
    this.txtKey.text = `${event.shiftKey ? 'Shift + ' : ''}${event.ctrlKey ? 'Ctrl + ' : ''}${event.code}`;
  }

  private showWheel(event: SpriteEvent): void {
    this.txtWheel.text = `滚了 ${(event.native as WheelEvent).deltaY}`;
  }
}

export default { title: '按钮', make: () => new Buttons() } satisfies Section;
