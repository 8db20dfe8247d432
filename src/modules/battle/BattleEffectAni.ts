import { Events } from '#engine/Events';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { SkeletonTemplate } from '#engine/skeleton/SkeletonTemplate';
import { BattleSetting } from './BattleSetting';

/** Effects that play once and then remove themselves. */
export class BattleEffectAni {
  /** If the file is missing, the effect ends at once. */
  static async createAni(path: string): Promise<SkeletonPlayer> {
    return new SkeletonPlayer(path ? await SkeletonTemplate.load(path) : null);
  }

  /** Resolves at the label, or at the end if there is none. After the label, the effect plays on. */
  static playToLabel(effect: SkeletonPlayer, label: string): Promise<void> {
    return new Promise((resolve) => {
      effect.on(Events.LABEL, effect, (name: string) => name === label && resolve());
      effect.once(Events.STOPPED, effect, () => {
        resolve();
        effect.dispose();
      });
      effect.playbackRate = BattleSetting.rate;
      effect.play(0, false);
    });
  }
}
