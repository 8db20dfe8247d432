import * as net from '#core/net/net';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { DESIGN_HEIGHT, DESIGN_WIDTH, stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { LoadingSmallUI } from '#ui/loading/LoadingSmallUI';
import { LayerManager } from './LayerManager';

const LOOK_EVERY = 250;
/** How long an answer may take before the player is shown that it is still awaited. */
const PATIENCE = 1500;
const SCALE = 0.4;

/** Shows a small spinner in the middle of the stage while the server keeps the player waiting. It takes no taps. */
export function watchWaits(): void {
  const sign = new (viewOf(LoadingSmallUI))();
  sign.shade.visible = false;
  sign.scale(SCALE);
  sign.mouseEnabled = false;
  timer.loop(LOOK_EVERY, sign, look, [sign]);
}

/** The large spinner says as much. */
function look(sign: ViewOf<typeof LoadingSmallUI>): void {
  const isWaiting = net.longestWait() > PATIENCE && LayerManager.loadingLayer.children.length === 0;
  if (isWaiting === sign.displayed) return;
  if (isWaiting) {
    sign.pos((stage.width - DESIGN_WIDTH * SCALE) / 2, (stage.height - DESIGN_HEIGHT * SCALE) / 2);
    LayerManager.systemLayer.addChild(sign);
    sign.ani1.play(0, true);
  } else {
    sign.ani1.stop();
    sign.removeSelf();
  }
}
