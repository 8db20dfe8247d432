/*
 * Provides a black rectangle of the stage's size that fades in within 200 ms and disappears at
 * once.
 */
import { Rect } from '#engine/Rect';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';

const FADE_TIME = 200;

/** Darkens the background, but not the layers above it. */
export class BlackCover extends Rect {
  constructor() {
    super();
    this.fillColor = '#000000';
    this.visible = false;
  }

  override fitStage(): void {
    this.size(stage.width, stage.height);
  }

  showBlack(): Promise<void> {
    // Clears a fade that is still running, so that two tweens never change `alpha` together and
    // each fade starts from 0.
    this.hideBlack();
    Object.assign(this, { alpha: 0, visible: true });
    return Tween.run<Sprite>(this, { alpha: 1 }, FADE_TIME, Ease.quadInOut);
  }

  hideBlack(): void {
    Tween.clearAll(this);
    this.visible = false;
  }
}
