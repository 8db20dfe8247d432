import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** One of the stage's layers. It covers the whole stage, but taps pass through it where it has no content. */
export class BaseLayer extends Sprite {
  constructor(readonly layer: number) {
    super();
    this.fitStage();
    this.mouseThrough = true;
  }

  override fitStage(): void {
    this.size(stage.width, stage.height);
  }

  /**
   * Called when a hidden layer is shown again. The player already knows its content, so only nodes that have changed
   * in the meantime ignore taps for a moment.
   */
  override markChanged(): void {
    if (this.hiddenAt) this.markShownAgain(this.hiddenAt);
  }
}
