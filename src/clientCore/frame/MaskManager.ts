import { BaseDialog } from '#core/base/BaseDialog';
import { BaseModule } from '#core/base/BaseModule';
import { ignoreDoubleTap } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { DialogMgr } from './DialogMgr';
import { LayerManager } from './LayerManager';
import { isLeaving } from './popup';

/** The one dark sheet under the topmost dialog or pop-up module. It takes every tap beside it. */
export class MaskManager {
  static readonly DEFAULT_ALPHA = 0.7;
  private static _maskLayer: Sprite;

  static setup(): void {
    const mask = DisplayUtil.createMask();
    MaskManager._maskLayer = mask;
    mask.on(Events.CLICK, MaskManager, MaskManager.onMask);
    EventManager.on(globalEvent.CHECK_MASK, MaskManager, MaskManager.checkMask);
  }

  /** Holds until the next check. */
  static set alpha(value: number) {
    MaskManager._maskLayer.alpha = value;
  }

  static checkMask(): void {
    const mask = MaskManager._maskLayer;
    mask.removeSelf();
    mask.alpha = MaskManager.DEFAULT_ALPHA;
    const top = screensInSight().find((screen) => !coversStage(screen));
    if (!top) return;
    // Whoever taps on where a screen was opened does not mean to close it.
    mask.isDeliberate = !top.isResult;
    LayerManager.mainLayer.addChild(mask);
    // With a screen that comes up, it has come to lie over what was there.
    if (top.isNewTo(performance.now())) mask.becomeNew();
    LayerManager.mainLayer.addChild(top);
  }

  static onMask(): void {
    // The second of two quick taps is not meant for the screen below.
    ignoreDoubleTap();
    const screens = screensInSight();
    if (screens.some(isLeaving)) return;
    const closing = screens.find((screen) => screen.sideClose);
    if (closing?.isDialog) DialogMgr.ins.close(closing);
    else closing?.destroy();
  }
}

function coversStage(screen: BaseModule): boolean {
  return screen.fullScreen && !(screen instanceof BaseDialog);
}

/** From the topmost down to the first that covers the stage: what lies deeper is left alone. */
function screensInSight(): BaseModule[] {
  const screens = LayerManager.mainLayer.children.filter((child) => child instanceof BaseModule).reverse();
  const last = screens.findIndex(coversStage);
  return last < 0 ? screens : screens.slice(0, last + 1);
}
