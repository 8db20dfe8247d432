import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { Sprite } from '#engine/Sprite';
import { DESIGN_HEIGHT, DESIGN_WIDTH, stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { LoadingSmallUI } from '#ui/loading/LoadingSmallUI';
import { LayerManager } from './LayerManager';

const LOOK_EVERY = 250;
/** How long an answer may take before the player is shown that it is still awaited. */
const PATIENCE = 1500;
const SCALE = 0.5;

/** Shows a small spinner in the middle of the stage while the server keeps the player waiting. It takes no taps. */
export function watchWaits(): void {
  const spinner = new (viewOf(LoadingSmallUI))();
  spinner.shade.visible = false;
  spinner.scale(SCALE);
  // What lies on that layer itself counts as a box which the player has to answer, if it is a screen.
  const sign = new Sprite();
  sign.mouseEnabled = false;
  sign.addChild(spinner);
  sign.fitStage = () =>
    void sign.pos((stage.width - DESIGN_WIDTH * SCALE) / 2, (stage.height - DESIGN_HEIGHT * SCALE) / 2);

  timer.loop(LOOK_EVERY, sign, () => {
    // The large spinner says as much.
    const isWaiting = net.longestWait() > PATIENCE && LayerManager.loadingLayer.children.length === 0;
    if (isWaiting === sign.displayed) return;
    if (isWaiting) {
      LayerManager.systemLayer.addChild(sign);
      spinner.ani1.play(0, true);
    } else {
      spinner.ani1.stop();
      sign.removeSelf();
    }
  });
}
