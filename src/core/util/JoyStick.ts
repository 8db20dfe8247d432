import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';

interface Point {
  x: number;
  y: number;
}

/** The parts that a joystick moves: the base, the knob on it, and an arrow on its rim. */
export interface JoyStickView extends Sprite {
  bottomImg: Sprite;
  knob: Sprite;
  arrow?: Sprite;
}

const REST_ALPHA = 0.7;

/**
 * A joystick on the screen. Once a finger has pressed its base, it follows this finger over the whole stage. It fires
 * START when the finger first moves, CHANGE in every frame until the release, with the knob's offset from the centre,
 * and END on release.
 */
export class JoyStick extends EventDispatcher {
  /** Position of the base's centre within the container, while the joystick is not used. */
  readonly initPos: Point;
  /** Position of the base's centre within the view. */
  readonly originPiont: Point;
  readonly bigR: number;
  readonly smallR: number;
  /** How far the knob can move from the centre, in pixels. */
  readonly maxDis: number;
  /** Direction in whole degrees: 0 is right, 90 is down, 180 is left, -90 is up. -1 while the joystick is not used. */
  angle = -1;
  /** The same direction in radians. -1 while the joystick is not used. */
  radians = -1;
  /** Distance of the finger from the centre. */
  dis = 0;
  deltaX = 0;
  deltaY = 0;
  moving = false;
  private _enabled = false;
  private finger?: number;

  /** @param initPos position of the view's top left corner while the joystick is not used */
  constructor(
    initPos: Point,
    readonly ui: JoyStickView,
    readonly parentUI: Sprite,
  ) {
    super();
    const { bottomImg, knob, arrow } = ui;
    this.originPiont = { x: bottomImg.x + bottomImg.width / 2, y: bottomImg.y + bottomImg.height / 2 };
    this.initPos = { x: initPos.x + this.originPiont.x, y: initPos.y + this.originPiont.y };
    this.bigR = bottomImg.width / 2;
    this.smallR = knob.width / 2;
    this.maxDis = this.bigR;
    for (const part of [knob, arrow]) {
      if (!part) continue;
      part.pivotX = part.width / 2;
      part.pivotY = part.height / 2;
    }
    parentUI.mouseEnabled = true;
    ui.mouseEnabled = true;
    ui.visible = false;
    parentUI.addChild(ui);
    this.resetUI();
    this.enable = true;
    ui.on(Events.MOUSE_DOWN, this, this.onMouseDown);
  }

  set enable(value: boolean) {
    if (this._enabled === value) return;
    this._enabled = value;
    if (this.finger !== undefined) this.onMouseUp();
    this.ui.visible = value;
  }

  resetUI(): void {
    this.ui.alpha = REST_ALPHA;
    this.centreAt(this.initPos);
  }

  onMouseDown(event: SpriteEvent): void {
    const point = this.parentUI.globalToLocal(event.stageX, event.stageY);
    const reach = Math.hypot(point.x - this.initPos.x, point.y - this.initPos.y);
    if (this.finger !== undefined || reach > this.maxDis) return;
    this.finger = event.touchId;
    this.ui.alpha = 1;
    this.centreAt(point);
    stage.on(Events.MOUSE_MOVE, this, this.onMove);
    stage.on(Events.MOUSE_UP, this, this.onMouseUp);
    timer.frameLoop(1, this, this.onMoving);
  }

  onMove(event: SpriteEvent): void {
    if (event.touchId !== this.finger) return;
    if (hasLeftPage(event)) {
      this.onMouseUp();
      return;
    }
    if (!this.moving) {
      this.moving = true;
      this.event(Events.START);
    }
    const { ui, originPiont, maxDis } = this;
    const point = ui.globalToLocal(event.stageX, event.stageY);
    this.deltaX = point.x - originPiont.x;
    this.deltaY = point.y - originPiont.y;
    const degrees = (Math.atan2(this.deltaY, this.deltaX) * 180) / Math.PI;
    this.angle = Math.round(degrees < -90 ? degrees + 360 : degrees);
    this.radians = (this.angle * Math.PI) / 180;
    this.dis = Math.hypot(this.deltaX, this.deltaY);
    const rimX = Math.cos(this.radians) * maxDis + originPiont.x;
    const rimY = Math.sin(this.radians) * maxDis + originPiont.y;
    if (this.dis >= maxDis) ui.knob.pos(Math.floor(rimX), Math.floor(rimY));
    else ui.knob.pos(point.x, point.y);
    if (!ui.arrow) return;
    ui.arrow.alpha = Math.min(1, this.dis / maxDis);
    ui.arrow.pos(rimX, rimY);
    ui.arrow.rotation = this.angle;
  }

  onMoving(): void {
    const { knob } = this.ui;
    this.event(Events.CHANGE, { x: knob.x - this.originPiont.x, y: knob.y - this.originPiont.y });
  }

  onMouseUp(event?: SpriteEvent): void {
    if (event && event.touchId !== this.finger) return;
    this.release();
    this.dis = 0;
    this.angle = -1;
    this.radians = -1;
    this.moving = false;
    this.resetUI();
    this.event(Events.END);
  }

  destroy(): void {
    this.ui.off(Events.MOUSE_DOWN, this, this.onMouseDown);
    this.release();
  }

  private release(): void {
    this.finger = undefined;
    stage.offAllCaller(this);
    timer.clear(this, this.onMoving);
  }

  /** Moves the view so that the centre of its base is at this point, and puts the knob there. */
  private centreAt(point: Point): void {
    const { ui, originPiont } = this;
    ui.pos(point.x - originPiont.x, point.y - originPiont.y);
    ui.knob.pos(originPiont.x, originPiont.y);
    if (ui.arrow) ui.arrow.alpha = 0;
  }
}

/** Whether the pointer is outside the window. While a mouse button is pressed, events still arrive from there. */
function hasLeftPage({ native: { clientX, clientY } }: SpriteEvent): boolean {
  return clientX < 0 || clientY < 0 || clientX > window.innerWidth || clientY > window.innerHeight;
}
