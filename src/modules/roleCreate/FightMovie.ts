/*
 * Loads four skeleton clips and plays them one after another in the centre of a parent, with
 * sounds started by labels in the clips. The clips race against a global event: `closeMovie`
 * clears `startPlay`, disposes of the current clip and calls `finish`, so `play` resolves either
 * way.
 */
import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { EventManager } from '#core/event/EventManager';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { SoundManager } from '#core/sound/SoundManager';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    force_end_fight_movie: [];
  }
}

/**
 * Listed in playing order; part 1 gives "res/animate/gameStart/gamestart_01.sk".
 */
const CLIPS = [1, 2, 3, 4].map((part) => `res/animate/gameStart/gamestart_0${part}.sk`);
const END = 'force_end_fight_movie';

/** The fight in the middle of the opening story. */
export class FightMovie {
  private currBone?: Bone;
  private startPlay = false;
  private finish = () => {};

  static async load(): Promise<void> {
    await res.load(CLIPS);
    await Promise.all(CLIPS.map((path) => BoneMgr.ins.preload(path)));
  }

  /** Resolves after the last clip, or when the fight was ended early. */
  async play(parent: Sprite): Promise<void> {
    LoadingManager.showSmall();
    await FightMovie.load();
    void LoadingManager.hideSmall(true);
    this.startPlay = true;
    EventManager.once(END, this, this.closeMovie);
    const endedEarly = new Promise<void>((resolve) => {
      this.finish = resolve;
    });
    // Thanks to the race, an early end does not depend on a disposed clip still firing COMPLETE.
    await Promise.race([this.playClips(parent), endedEarly]);
    // After a normal end the listener has not been used up, so it has to be removed here.
    EventManager.off(END, this, this.closeMovie);
  }

  private async playClips(parent: Sprite): Promise<void> {
    for (const path of CLIPS) {
      // Should the disposed clip complete after all, this check keeps the next one from starting.
      if (!this.startPlay) return;
      const bone = BoneMgr.ins.play(path, 0, false, parent);
      this.currBone = bone;
      bone.pos(parent.width / 2, parent.height / 2);
      bone.on(Events.LABEL, this, this.speak);
      await new Promise((resolve) => bone.once(Events.COMPLETE, this, resolve));
      bone.dispose(true);
    }
  }

  private speak(name: string): void {
    SoundManager.instance.playSound(pathConfig.getAnimateTalkSound(name));
  }

  private closeMovie(): void {
    this.startPlay = false;
    this.currBone?.dispose(true);
    this.finish();
  }
}
