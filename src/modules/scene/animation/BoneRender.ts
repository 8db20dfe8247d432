import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import type { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { AnimationControl } from './AnimationControl';
import { getTemplet, loadTemplet } from './templets';

export interface PlayOptions {
  loop?: boolean;
  /** Called once: at the label, or at the end if the clip has no such label or the file is missing. */
  onLabel?: () => void;
  /** The name of the label. Without a name, the first label of the clip counts. */
  label?: string;
  onStop?: () => void;
}

/**
 * A figure or an effect. A clip may be set before the file has loaded. Handlers are never called before `playAni`
 * returns.
 */
export class BoneRender extends Sprite {
  disposed = false;
  /** Resolves when the skeleton shows, or has failed to load. */
  readonly built: Promise<void>;
  private skeleton?: SkeletonPlayer;
  private rate = 1;
  private current?: PlayOptions & { clip: string | number };

  constructor(path: string, followsSpeed = true) {
    super();
    if (followsSpeed) AnimationControl.ins.boneRegister(this);
    const templet = getTemplet(path);
    this.built = templet
      ? Promise.resolve(this.build(templet))
      : loadTemplet(path).then((late) => this.build(late));
  }

  /** Replaces the current clip and its handlers. */
  playAni(clip: string | number, options: PlayOptions = {}): void {
    this.current = { ...options, clip };
    this.skeleton?.play(clip, options.loop ?? false);
  }

  playbackRate(rate: number): void {
    this.rate = rate;
    if (this.skeleton) this.skeleton.playbackRate = rate;
  }

  hasClip(name: string): boolean {
    return this.skeleton?.clips.includes(name) ?? false;
  }

  /** No handler is called after this. */
  override dispose(): void {
    if (this.disposed) return;
    this.disposed = true;
    this.current = undefined;
    AnimationControl.ins.removeBone(this);
    super.dispose();
  }

  private build(templet: SkeletonTemplate | null): void {
    if (this.disposed) return;
    this.skeleton = this.addChild(new SkeletonPlayer(templet));
    this.skeleton.playbackRate = this.rate;
    this.skeleton.on(Events.LABEL, this, this.onLabeled);
    this.skeleton.on(Events.STOPPED, this, this.onStoped);
    if (this.current) this.playAni(this.current.clip, this.current);
  }

  private onLabeled(name: string): void {
    const { current } = this;
    const handler = current?.onLabel;
    if (!handler || (current.label && current.label !== name)) return;
    current.onLabel = undefined;
    handler();
  }

  private onStoped(): void {
    const { current } = this;
    this.current = undefined;
    current?.onLabel?.();
    current?.onStop?.();
  }
}
