/*
 * Loads one skeleton template into a static field and builds looping glows from it.
 * `createAnimate` does not wait, so a glow made before `loadBgAnimate` finishes gets null.
 */
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';

/** The glow behind items that can be picked. */
export class MapPickAnimate {
  private static template: SkeletonTemplate | null = null;

  static async loadBgAnimate(): Promise<void> {
    MapPickAnimate.template = await SkeletonTemplate.load('res/animate/mcPick/pickup.sk');
  }

  static createAnimate(): SkeletonPlayer {
    const glow = new SkeletonPlayer(MapPickAnimate.template);
    glow.play(0, true);
    return glow;
  }
}
