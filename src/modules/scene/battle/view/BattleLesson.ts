import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import type { Sprite } from '#engine/Sprite';
import { AnimationControl } from '../../animation/AnimationControl';
import { type BattleRoom, guideExplainsWave, PRAYER_LESSON } from '../BattleRoom';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /**
     * Fired when a prayer will be cast, or when the player has been told why it cannot be. Not fired if the request
     * failed.
     */
    fight_pray_skill_use: [];
  }
}

/**
 * The battle's part in the new-player guide. The battle stops for explanations, and in its second wave until the player
 * casts a prayer.
 */
export class BattleLesson {
  private wave = 0;
  private prayer?: Sprite;

  constructor(private readonly room: BattleRoom) {}

  /** Sets the prayer's button for the guide to point at, if the player has a prayer. */
  teach(prayer?: Sprite): void {
    this.prayer = prayer;
    this.showPrayer();
  }

  onWave(wave: number): void {
    this.wave = wave;
    this.showPrayer();
    if (guideExplainsWave()) EventManager.once('battle_real_start', this, this.explain);
  }

  dispose(): void {
    EventManager.offAllCaller(this);
    AnimationControl.ins.freeze.release(this);
  }

  private showPrayer(): void {
    if (this.prayer) this.prayer.visible = !guide.isRunning() || this.wave >= PRAYER_LESSON;
  }

  private explain(): void {
    AnimationControl.ins.freeze.take(this);
    EventManager.once('guide_click_blank', this, this.wave === PRAYER_LESSON ? this.askForPrayer : this.goOn);
    EventManager.once('guide_ended', this, this.onSkipped);
    guide.highlight(null);
  }

  private onSkipped(): void {
    this.showPrayer();
    this.goOn();
  }

  private askForPrayer(): void {
    // Let the guide finish its own step first.
    if (!this.prayer || !this.room.canPray) {
      queueMicrotask(() => this.endLesson());
      return;
    }
    EventManager.once('fight_pray_skill_use', this, this.endLesson);
    guide.highlight(this.prayer);
  }

  /**
   * Ends the lesson and starts the wave, even if the prayer was refused: it would be refused every time until the wave
   * starts.
   */
  private endLesson(): void {
    this.goOn();
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM);
  }

  private goOn(): void {
    EventManager.offAllCaller(this);
    AnimationControl.ins.freeze.release(this);
    this.room.start();
  }
}
