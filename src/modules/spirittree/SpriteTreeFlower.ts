import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import type { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';

/** The crystal of one slot of the tree. */
export class SpriteTreeFlower {
  private readonly skeleton: SkeletonPlayer;
  private ripe = false;

  constructor(
    readonly slot: Sprite,
    templet: SkeletonTemplate | null,
  ) {
    this.skeleton = slot.addChild(new SkeletonPlayer(templet)).pos(slot.width / 2, slot.height / 2);
    this.skeleton.on(Events.STOPPED, this, this.rest);
  }

  get isRipe(): boolean {
    return this.ripe;
  }

  /** Shows or hides the crystal at once. */
  show(isRipe: boolean): void {
    this.ripe = isRipe;
    this.rest();
  }

  /** Shows or hides the crystal with its animation. */
  change(isRipe: boolean): void {
    this.ripe = this.slot.mouseEnabled = isRipe;
    this.slot.visible = true;
    this.skeleton.play(isRipe ? 'create' : 'harvest', false);
  }

  private rest(): void {
    this.slot.visible = this.slot.mouseEnabled = this.ripe;
    if (this.ripe) this.skeleton.play('loop');
  }
}
