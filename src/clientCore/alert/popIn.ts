import type { BaseLayer } from '#core/base/BaseLayer';
import type { BaseModule } from '#core/base/BaseModule';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';

const GROWTH = 400;

/** Shows an alert in the middle of a layer with an animation. Calls the alert's `popupOver` when the animation ends. */
export function popIn(alert: BaseModule, layer: BaseLayer): void {
  alert.anchorX = 0.5;
  alert.anchorY = 0.5;
  alert.fitStage = () => DisplayUtil.placeSharply(alert, stage.width / 2, stage.height / 2);
  alert.fitStage();
  alert.scale(0.1);
  alert.addEventListeners();
  layer.addChild(alert);
  Tween.to<BaseModule>(alert, { scaleX: 1, scaleY: 1 }, GROWTH, Ease.backOut, () => alert.popupOver());
}

/**
 * Like `popIn`, but with a dark mask behind the alert, which blocks all taps outside it. Taps on the mask do not count
 * before the animation ends, because the player meant them for the screen below.
 */
export function popInWithMask(alert: BaseModule, layer: BaseLayer, onTapBeside?: () => void): void {
  const sheet = layer.addChild(DisplayUtil.createMask());
  sheet.isDeliberate = !alert.isResult;
  if (onTapBeside)
    sheet.on(Events.CLICK, alert, () => {
      if (!Tween.isMoving(alert)) onTapBeside.call(alert);
    });
  alert.once(Events.UNDISPLAY, sheet, sheet.dispose);
  popIn(alert, layer);
}
