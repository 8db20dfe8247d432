import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import { DESIGN_HEIGHT, DESIGN_WIDTH, stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { LoadingSmallUI } from '#ui/loading/LoadingSmallUI';
import { LayerManager } from './LayerManager';

const LOOK_EVERY = 250;
/** How long an answer may take before the player is shown that it is still awaited. */
const PATIENCE = 1500;
const SCALE = 0.4;

/** A small spinner in the middle of the stage while the server keeps the player waiting. It is in nobody's way. */
export class WaitingSign {
  private static sign: InstanceType<ReturnType<typeof viewOf<typeof LoadingSmallUI>>>;

  static setUp(): void {
    const sign = new (viewOf(LoadingSmallUI))();
    sign.shade.visible = false;
    sign.scale(SCALE);
    WaitingSign.sign = sign;
    LayerManager.waitingLayer.mouseEnabled = false;
    timer.loop(LOOK_EVERY, WaitingSign, WaitingSign.look);
  }

  /** The large spinner says as much. */
  private static look(): void {
    const { sign } = WaitingSign;
    const isWaiting = net.longestWait() > PATIENCE && LayerManager.loadingLayer.children.length === 0;
    if (isWaiting === sign.displayed) return;
    if (isWaiting) {
      sign.pos((stage.width - DESIGN_WIDTH * SCALE) / 2, (stage.height - DESIGN_HEIGHT * SCALE) / 2);
      LayerManager.waitingLayer.addChild(sign);
      sign.ani1.play(0, true);
    } else {
      sign.ani1.stop();
      sign.removeSelf();
    }
  }
}
