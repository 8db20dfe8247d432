import { Hold } from '#clientCore/frame/Hold';
import { EventManager } from '#core/event/EventManager';
import { BattleConfig } from '../battle/BattleConfig';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** Fired when nothing freezes the battle any more. */
    battle_unfrozen: [];
  }
}

interface Paced {
  playbackRate(rate: number): void;
}

/** Plays the skeletons of a battle at the chosen speed, or stops them while the battle is frozen. */
export class AnimationControl {
  static readonly ins = new AnimationControl();
  /** Freezes the battle. The settings, the guide and anger skills do so, also at the same time. */
  readonly freeze = new Hold((isFrozen) => {
    this.setRate(isFrozen ? 0 : BattleConfig.rate);
    if (!isFrozen) EventManager.event('battle_unfrozen');
  });
  private readonly renders = new Set<Paced>();

  /** Adds a skeleton. It plays even if the battle is frozen, as the flash of an anger skill must be visible then. */
  boneRegister(render: Paced): void {
    this.renders.add(render);
    render.playbackRate(BattleConfig.rate);
  }

  removeBone(render: Paced): void {
    this.renders.delete(render);
  }

  followSpeed(): void {
    if (!this.freeze.held) this.setRate(BattleConfig.rate);
  }

  private setRate(rate: number): void {
    for (const render of this.renders) render.playbackRate(rate);
  }
}
