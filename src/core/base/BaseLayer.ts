import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** One of the layers on the stage. Input passes wherever it has no content. */
export class BaseLayer extends Sprite {
  constructor(readonly layer: number) {
    super();
    this.size(stage.width, stage.height);
    this.mouseThrough = true;
  }
}
