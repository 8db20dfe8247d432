import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { SpriteEvent } from '#engine/PointerInput';
import { Tween } from '#engine/Tween';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import { SoundManager } from '../sound/SoundManager';
import { RedPoint } from '../util/RedPoint';
import * as xls from '../xls/xls';

declare module '../event/EventManager' {
  interface GlobalEvents {
    [globalEvent.CHECK_SYSTEM_OPEN]: [featureId: number];
    [globalEvent.SHOW_SYSTEM_LOCK_INFO]: [featureId: number];
    [globalEvent.REG_REMOVE]: [key: number, button: VelaButton];
  }
}

declare module '#engine/view/ViewDescription' {
  interface NodeKinds {
    VelaButton: VelaButton;
  }
}

const HIDE_WHEN_LOCKED = 1;
/**
 * Pixels beyond the edges of a locked button in which taps still hit it. A tap on a locked button shows why it is
 * locked.
 */
const LOCK_MARGIN = 10;

/**
 * The game's image button. It plays a sound and shrinks while it is pressed, and can show a picture as its caption, a
 * red dot (see `RedPoint`), and a lock while its feature is not open yet. Its event listeners exist only while the
 * button is on the stage, because screens close without disposing their buttons.
 */
export class VelaButton extends Button {
  private readonly _scaleTime = 100;
  /** True from the start of a press until the button has returned to its full size. */
  private _lock = false;
  private _copyScaleX = 1;
  private _copyScaleY = 1;
  private _tween?: Tween;
  private _sound = '';
  private _font?: Image;
  private _redImg?: Image;
  private _redPointArr: readonly number[] = [];
  private readonly _redImgPos = { x: 0, y: 0 };
  private _redSkin = 'commonRes/red.png';
  private _openId = 0;
  private _openImg?: Image;

  constructor(skin = '', label = '') {
    super(skin, label);
    this.stateNum = 1;
    this.anchorX = 0.5;
    this.anchorY = 0.5;
    this.on(Events.MOUSE_DOWN, this, this.onMouseDown);
  }

  destory(): void {
    this.dispose();
  }

  // ---- press

  set sound(name: string) {
    this._sound = name;
  }

  onMouseDown(): void {
    if (this._sound) SoundManager.instance.playBtnSound(this._sound);
  }

  set isScale(value: boolean) {
    if (value) {
      this.on(Events.MOUSE_DOWN, this, this.scaleSmall);
    } else {
      this.off(Events.MOUSE_DOWN, this, this.scaleSmall);
      this.endPress();
    }
  }

  scaleSmall(): void {
    if (this._lock) return;
    this._lock = true;
    this.once(Events.MOUSE_UP, this, this.scaleBig);
    this.once(Events.MOUSE_OUT, this, this.scaleBig);
    this._copyScaleX = this.scaleX;
    this._copyScaleY = this.scaleY;
    this.scaleTo(0.8);
  }

  scaleBig(): void {
    this.off(Events.MOUSE_UP, this, this.scaleBig);
    this.off(Events.MOUSE_OUT, this, this.scaleBig);
    this._tween?.stop();
    this.scaleTo(1, () => {
      this._lock = false;
    });
  }

  /**
   * Returns the scale at full size while a press shrinks the button, so that its place in the layout does not change.
   */
  protected override get restingScale(): { x: number; y: number } {
    return this._lock ? { x: this._copyScaleX, y: this._copyScaleY } : super.restingScale;
  }

  /** Tests against the full size, so that a finger near the edge still hits the button while it shrinks. */
  override hitsSelf(x: number, y: number): boolean {
    return super.hitsSelf(this.toFullSize(x, this.pivotX), this.toFullSize(y, this.pivotY));
  }

  /**
   * Converts a coordinate of the shrunk button to one at full size. Rounds off calculation errors, so that points
   * exactly on the edge count as hits.
   */
  private toFullSize(value: number, middle: number): number {
    return Math.round((middle + (value - middle) * this.pressScale) * 1000) / 1000;
  }

  /** The current scale, divided by the scale before the press. */
  private get pressScale(): number {
    return this._lock ? this.scaleX / this._copyScaleX : 1;
  }

  private scaleTo(share: number, complete?: () => void): void {
    const to = { scaleX: this._copyScaleX * share, scaleY: this._copyScaleY * share };
    this._tween = Tween.to<VelaButton>(this, to, this._scaleTime, undefined, complete);
  }

  /** Ends a press without an animation: the button returns to its full size at once. */
  private endPress(): void {
    if (!this._lock) return;
    this.scaleBig();
    this._tween?.stop();
    this.scale(this._copyScaleX, this._copyScaleY);
    this._lock = false;
  }

  // ---- picture as caption

  get fontSkin(): string {
    return this._font?.skin ?? '';
  }
  set fontSkin(path: string) {
    if (path !== this.fontSkin) this.textChanged();
    this.createFontImg().skin = path;
  }
  set fontX(value: number) {
    this.createFontImg().x = value;
  }
  set fontY(value: number) {
    this.createFontImg().y = value;
  }

  createFontImg(): Image {
    this._font ??= new Image();
    return this.addChild(this._font);
  }

  // ---- red dot

  set enableRed(value: boolean) {
    if (value) this.createRedImg();
  }

  get isRed(): boolean {
    return this._redImg?.visible ?? false;
  }

  /**
   * Sets the ids of the button's red points from a text such as "2501,2502". While one of them is lit (see `RedPoint`),
   * the button shows a red dot.
   */
  set redPoint(ids: string) {
    this.redPointArr = ids.split(',').map((id) => Number.parseInt(id, 10));
  }

  get redPointArr(): readonly number[] {
    return this._redPointArr;
  }
  set redPointArr(ids: readonly number[]) {
    this._redPointArr = [...ids];
    if (this._redImg) this.followRedPoints();
    else this.createRedImg();
  }

  set redX(value: number) {
    this._redImgPos.x = value || 0;
    this.setRedPos();
  }
  set redY(value: number) {
    this._redImgPos.y = value || 0;
    this.setRedPos();
  }

  get redSkin(): string {
    return this._redImg?.skin ?? '';
  }
  set redSkin(path: string) {
    this._redSkin = path;
    if (this._redImg) this._redImg.skin = path;
  }

  createRedImg(): void {
    if (this._redImg) return;
    this._redImg = this.addChild(new Image(this._redSkin));
    this.setRedPos();
    this.followRedPoints();
  }

  setRedPos(): void {
    this._redImg?.pos(this._redImgPos.x, this._redImgPos.y);
  }

  onRedChange(lit: boolean): void {
    if (this._redImg && this.checkCanShowRed()) this._redImg.visible = lit;
  }

  checkCanShowRed(): boolean {
    return !this._openImg?.visible;
  }

  private followRedPoints(): void {
    if (this._redImg && this.displayed) RedPoint.regBtn(this, this._redPointArr);
    this.refreshRed();
  }

  private refreshRed(): void {
    if (this._redImg) {
      this._redImg.visible = this.checkCanShowRed() && RedPoint.checkShow(this._redPointArr);
    }
  }

  // ---- lock

  /** Locks the button while a feature is not open yet. `id` is the feature's row in the table `systemTable`. */
  set sysOpen(id: number | string) {
    this._openId = Number(id) || 0;
    if (this._openId) {
      this._openImg ??= this.makeLock();
      this.requestLockState();
    } else if (this._openImg) {
      this._openImg.visible = false;
      this.refreshRed();
    }
  }

  onSysOpenChange(id: number, open: boolean): void {
    if (!this._openImg || id !== this._openId) return;
    if (xls.get('systemTable')?.get(id)?.lockType === HIDE_WHEN_LOCKED) this.visible = open;
    this._openImg.visible = !open;
    // Moves the lock to the front, because views may add a caption after the lock.
    if (!open) this.addChild(this._openImg);
    // On a wide button, the lock is at the left end, before the caption.
    this._openImg.centerX = this.width > 2 * this.height ? (this.height - this.width) / 2 : 0;
    this.refreshRed();
  }

  private makeLock(): Image {
    const lock = this.addChild(new Image('commonUI/mcLock.png'));
    lock.anchorX = 0.5;
    lock.anchorY = 0.5;
    lock.centerY = 0;
    lock.visible = false;
    lock.hitArea = {
      contains: (x, y) =>
        Math.abs(x - lock.pivotX + lock.centerX!) * this.pressScale <= this.width / 2 + LOCK_MARGIN &&
        Math.abs(y - lock.pivotY) * this.pressScale <= this.height / 2 + LOCK_MARGIN,
    };
    lock.on(Events.CLICK, this, this.onLockClick);
    return lock;
  }

  private onLockClick(event: SpriteEvent): void {
    event.stopPropagation();
    EventManager.event(globalEvent.SHOW_SYSTEM_LOCK_INFO, this._openId);
  }

  /**
   * Fires an event that asks whether the feature is open. If `SystemOpenManager` is already set up, it replies with an
   * event during this call.
   */
  private requestLockState(): void {
    EventManager.on(globalEvent.SYSTEM_OPEN_CHANGED, this, this.onSysOpenChange);
    EventManager.event(globalEvent.CHECK_SYSTEM_OPEN, [this._openId]);
    if (!this.displayed) this.stopLockUpdates();
  }

  private stopLockUpdates(): void {
    EventManager.off(globalEvent.SYSTEM_OPEN_CHANGED, this, this.onSysOpenChange);
  }

  // ---- automatic removal, and listeners

  set removeId(key: number) {
    if (key) EventManager.event(globalEvent.REG_REMOVE, [key, this]);
  }

  protected override setDisplayed(displayed: boolean): void {
    super.setDisplayed(displayed);
    if (this.displayed) this.onAddedToStage();
    else this.onRemovedFromStage();
  }

  private onAddedToStage(): void {
    if (this._openImg && this._openId) {
      const { visible } = this;
      const wasLocked = this._openImg.visible;
      this.requestLockState();
      // `requestLockState` may have made the button visible. If the lock has not changed, this is undone, because the
      // screen may have hidden the button for another reason.
      if (this._openImg.visible === wasLocked) this.visible = visible;
    }
    this.followRedPoints();
  }

  private onRemovedFromStage(): void {
    this.endPress();
    this.stopLockUpdates();
    RedPoint.unregBtn(this);
  }
}
