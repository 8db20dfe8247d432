import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { Sprite } from '#engine/Sprite';
import { DESIGN_HEIGHT, DESIGN_WIDTH, stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { LoadingSmallUI } from '#ui/loading/LoadingSmallUI';
import { LayerManager } from './LayerManager';

const LOOK_EVERY = 250;
/** Milliseconds that a reply may take before the spinner appears. */
const PATIENCE = 1500;
const SCALE = 0.5;

/** Shows a small spinner in the middle of the stage while a reply is late. It does not block taps. */
export function watchWaits(): void {
  const spinner = new (viewOf(LoadingSmallUI))();
  spinner.shade.visible = false;
  spinner.scale(SCALE);
  // Screens that lie directly on the system layer count as boxes that the player must answer, see `boxes`. So the
  // spinner, which is a screen, gets a plain parent.
  const sign = new Sprite();
  sign.mouseEnabled = false;
  sign.addChild(spinner);
  sign.fitStage = () =>
    void sign.pos((stage.width - DESIGN_WIDTH * SCALE) / 2, (stage.height - DESIGN_HEIGHT * SCALE) / 2);

  timer.loop(LOOK_EVERY, sign, () => {
    // The small spinner is not needed while a loading view covers the stage.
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
