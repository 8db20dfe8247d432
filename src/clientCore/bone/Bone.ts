import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import type { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { BoneMgr } from './BoneMgr';

/**
 * The handle of one playing skeleton. It is there before the file is, and keeps what is set on it until then.
 * It tells STOPPED when a clip has stopped and LABEL at a clip's labels. A bone that does not loop tells COMPLETE
 * at the end of its first clip and disposes itself.
 */
export class Bone extends EventDispatcher {
  path = '';
  nameOrIndex: string | number = 0;
  isLoop = false;
  parent: Sprite | null = null;
  buildType?: number;
  defaultSkinName = 'default';
  templet: SkeletonTemplate | null = null;
  /** None until the file has come, and after disposal. */
  skeleton: SkeletonPlayer | null = null;
  disposed = false;

  private readonly look = { x: 0, y: 0, scaleX: 1, scaleY: 1, visible: true, mask: null as Sprite | null };
  private complete?: () => void;

  get x(): number {
    return this.look.x;
  }
  set x(x: number) {
    this.change({ x });
  }
  get y(): number {
    return this.look.y;
  }
  set y(y: number) {
    this.change({ y });
  }
  get scaleX(): number {
    return this.look.scaleX;
  }
  set scaleX(scaleX: number) {
    this.change({ scaleX });
  }
  get scaleY(): number {
    return this.look.scaleY;
  }
  set scaleY(scaleY: number) {
    this.change({ scaleY });
  }
  get visible(): boolean {
    return this.look.visible;
  }
  set visible(visible: boolean) {
    this.change({ visible });
  }
  get mask(): Sprite | null {
    return this.look.mask;
  }
  set mask(mask: Sprite | null) {
    this.change({ mask });
  }

  pos(x: number, y: number): void {
    this.change({ x, y });
  }

  /** Shows the skeleton. Without a template, whose file did not come, every clip ends at once. */
  build(templet: SkeletonTemplate | null): void {
    this.templet = templet;
    this.skeleton = new SkeletonPlayer(templet);
    Object.assign(this.skeleton, this.look);
    this.skeleton.showSkin(this.defaultSkinName);
    this.skeleton.on(Events.STOPPED, this, this.onStopped);
    this.skeleton.on(Events.LABEL, this, this.event, [Events.LABEL]);
    this.parent?.addChild(this.skeleton);
    this.play(this.nameOrIndex, this.isLoop);
  }

  /** Plays another clip of a skeleton that has come. The handler runs when that clip stops. */
  play(nameOrIndex: string | number, isLoop: boolean, complete?: () => void): void {
    if (!this.skeleton) return;
    this.complete = complete;
    this.skeleton.play(nameOrIndex, isLoop);
  }

  /** Runs what waits for the clip's stop, and lets the clip play on. */
  stopEvent(args?: unknown): void {
    this.skeleton?.event(Events.STOPPED, args);
  }

  /** With force, the next play of the path loads the file again. */
  dispose(isForce = false): void {
    this.disposed = true;
    this.skeleton?.dispose();
    this.skeleton = null;
    this.parent = null;
    this.look.mask?.dispose();
    this.look.mask = null;
    if (isForce && this.templet) {
      this.templet = null;
      BoneMgr.ins.cleanTempLet(this.path);
    }
  }

  private change(look: Partial<Bone['look']>): void {
    Object.assign(this.look, look);
    if (this.skeleton) Object.assign(this.skeleton, look);
  }

  private onStopped(...args: unknown[]): void {
    const { complete } = this;
    this.complete = undefined;
    this.event(Events.STOPPED, args);
    complete?.();
    if (this.isLoop || this.disposed) return;
    this.event(Events.COMPLETE);
    // Whoever waits for the end puts the next thing in its place, and until then this frame shows the last picture.
    queueMicrotask(() => this.dispose());
  }
}
