import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { Sprite } from '#engine/Sprite';
import { DESIGN_HEIGHT, DESIGN_WIDTH, stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { LoadingSmallUI } from '#ui/loading/LoadingSmallUI';
import { LayerManager } from './LayerManager';

const CHECK_INTERVAL = 250;
/** Milliseconds that a reply may take before the spinner appears. */
const SPINNER_DELAY = 1500;
const SCALE = 0.5;

/** Shows a small spinner in the middle of the stage while a reply is late. It does not block taps. */
export function showLateReplies(): void {
  const spinner = new (viewOf(LoadingSmallUI))();
  spinner.shade.visible = false;
  spinner.scale(SCALE);
  // The spinner view counts as a screen. If it were a direct child of the system layer, `boxes` would return it as a
  // box that the player must answer. So it gets a plain parent.
  const holder = new Sprite();
  holder.mouseEnabled = false;
  holder.addChild(spinner);
  holder.fitStage = () =>
    void holder.pos((stage.width - DESIGN_WIDTH * SCALE) / 2, (stage.height - DESIGN_HEIGHT * SCALE) / 2);

  timer.loop(CHECK_INTERVAL, holder, () => {
    // The small spinner is not needed while a loading view covers the stage.
    const isWaiting = net.longestWait() > SPINNER_DELAY && LayerManager.loadingLayer.children.length === 0;
    if (isWaiting === holder.displayed) return;
    if (isWaiting) {
      LayerManager.systemLayer.addChild(holder);
      spinner.ani1.play(0, true);
    } else {
      spinner.ani1.stop();
      holder.removeSelf();
    }
  });
}
