import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import type { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';

/** A pet on the screen. Its gifts are shown exactly once: after its clips, or as soon as those are interrupted. */
export class PetFigure {
  private bone?: Bone;
  private gifts: readonly pb.Item[] = [];

  constructor(
    private readonly place: Sprite,
    private readonly showGifts?: (gifts: readonly pb.Item[]) => unknown,
  ) {}

  show(card: number, level: number): void {
    const path = pathConfig.getPetAnimate(card, level);
    if (path === this.bone?.path) return;
    this.handOver();
    this.bone?.dispose();
    this.bone = BoneMgr.ins.play(path, 'idle', true, this.place);
  }

  /** Plays the pet's reaction. Then the pet brings the gifts, if there are any. */
  act(clip: 'feed' | 'touch' | 'eat', gifts: readonly pb.Item[]): void {
    this.handOver();
    this.gifts = gifts;
    if (clip === 'touch') playSound(clip);
    this.play(clip, () => (gifts.length > 0 ? this.bringGifts() : this.rest()));
  }

  /** Does nothing while the pet is bringing gifts. */
  talk(): void {
    if (this.gifts.length === 0) this.play('talk', () => this.rest());
  }

  dispose(): void {
    this.gifts = [];
    this.bone?.dispose();
    this.bone = undefined;
  }

  private bringGifts(): void {
    playSound('gift');
    this.play('gift', () => {
      this.rest();
      this.handOver();
    });
  }

  private handOver(): void {
    const { gifts } = this;
    this.gifts = [];
    this.showGifts?.(gifts);
  }

  private rest(): void {
    this.bone?.play('idle', true);
  }

  /**
   * Plays a clip, then calls `next`. Another clip cancels that call. While the figure is loading, `next` is called at
   * once.
   */
  private play(clip: string, next: () => void): void {
    if (this.bone?.skeleton) this.bone.play(clip, false, next);
    else next();
  }
}

function playSound(name: string): void {
  SoundManager.instance.playSound(pathConfig.getPetSound(name, FlowerPetInfo.petType));
}
