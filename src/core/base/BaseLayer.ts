import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** One of the layers on the stage, and as large as that. Input passes wherever it has no content. */
export class BaseLayer extends Sprite {
  constructor(readonly layer: number) {
    super();
    this.fitStage();
    this.mouseThrough = true;
  }

  override fitStage(): void {
    this.size(stage.width, stage.height);
  }

  /** A layer is hidden while something covers it. What lies in it has been seen before, unless it has changed since. */
  override becomeNew(): void {
    if (this.lostIn) this.comeBack(this.lostIn);
  }
}
