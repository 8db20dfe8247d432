import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import type { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';

/**
 * Handle of one playing skeleton animation. It can be moved and changed before the file of the animation has loaded.
 * Fires `STOPPED` when a clip has stopped, and `LABEL` when a clip reaches one of its labels. If `isLoop` is false, the
 * handle fires `COMPLETE` at the end of its first clip, and then disposes itself.
 */
export class Bone extends EventDispatcher {
  path = '';
  nameOrIndex: string | number = 0;
  isLoop = false;
  parent: Sprite | null = null;
  buildType?: number;
  defaultSkinName = 'default';
  templet: SkeletonTemplate | null = null;
  /** Null until the file has loaded, and after disposal. */
  skeleton: SkeletonPlayer | null = null;
  disposed = false;

  private readonly look = { x: 0, y: 0, scaleX: 1, scaleY: 1, visible: true, mask: null as Sprite | null };
  private complete?: () => void;

  /** `removeFromCache` removes a skeleton file, so that its next use loads the file again. */
  constructor(private readonly removeFromCache: (path: string) => void) {
    super();
  }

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

  /** Shows the skeleton. If its file could not be loaded, `templet` is null, and every clip ends at once. */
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

  /** Plays another clip, if the file has loaded. Calls `complete` when that clip stops. */
  play(nameOrIndex: string | number, isLoop: boolean, complete?: () => void): void {
    if (!this.skeleton) return;
    this.complete = complete;
    this.skeleton.play(nameOrIndex, isLoop);
  }

  /** Fires `STOPPED` as if the clip had ended. A looping clip goes on. */
  stopEvent(args?: unknown): void {
    this.skeleton?.event(Events.STOPPED, args);
  }

  /**
   * Removes the skeleton. `isForce` also removes its file from the cache, so that the next use loads the file again.
   */
  dispose(isForce = false): void {
    this.disposed = true;
    this.skeleton?.dispose();
    this.skeleton = null;
    this.parent = null;
    this.look.mask?.dispose();
    this.look.mask = null;
    if (isForce && this.templet) {
      this.templet = null;
      this.removeFromCache(this.path);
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
    // Dispose a little later: listeners of `COMPLETE` first show the next picture, so that no frame is empty.
    queueMicrotask(() => this.dispose());
  }
}
