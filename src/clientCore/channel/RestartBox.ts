/*
 * Blocks the game with a dark mask over the whole stage and a centred box above it. Nothing here
 * removes them again, as the reload discards the page.
 */
import { LayerManager } from '#clientCore/frame/LayerManager';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { RestartBoxUI } from '#ui/channel/RestartBoxUI';

/** Says why the game cannot go on. Its only button loads the client anew. */
export class RestartBox extends viewOf(RestartBoxUI) {
  show(text: string): void {
    const { width, height } = stage;
    const mask = new Sprite();
    mask.size(width, height).graphics.rect(0, 0, width, height).fill({ color: '#000000', alpha: 0.7 });
    mask.mouseEnabled = true;
    this.txt.text = text;
    // With the anchor in the middle, `pos` places the centre of the box, not its corner.
    this.anchorX = 0.5;
    this.anchorY = 0.5;
    this.pos(width / 2, height / 2);
    this.btnRestart.once(Events.CLICK, this, () => location.reload());
    // Added before the box, so that the box lies above it.
    LayerManager.systemLayer.addChild(mask);
    LayerManager.systemLayer.addChild(this);
  }
}
