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
import { isClosing } from './popup';

/** The dark mask behind the topmost dialog or pop-up module. It takes all taps outside that screen. */
export class MaskManager {
  static readonly DEFAULT_ALPHA = 0.7;
  private static _maskLayer: Sprite;

  static setup(): void {
    const mask = DisplayUtil.createMask();
    MaskManager._maskLayer = mask;
    mask.on(Events.CLICK, MaskManager, MaskManager.onMask);
    EventManager.on(globalEvent.CHECK_MASK, MaskManager, MaskManager.checkMask);
  }

  /** Changes the opacity until the next `checkMask`. */
  static set alpha(value: number) {
    MaskManager._maskLayer.alpha = value;
  }

  static checkMask(): void {
    const mask = MaskManager._maskLayer;
    mask.removeSelf();
    mask.alpha = MaskManager.DEFAULT_ALPHA;
    const top = visibleScreens().find((screen) => !coversStage(screen));
    if (!top) return;
    // Ignore quick taps on the mask, because the player may still be tapping the button that has opened the screen.
    // Only a screen with `isResult` may close at a quick tap.
    mask.isDeliberate = !top.isResult;
    LayerManager.mainLayer.addChild(mask);
    // If the screen is new, ignore taps on its mask until the player has had time to see the screen.
    if (top.hasJustChanged(performance.now())) mask.markChanged();
    LayerManager.mainLayer.addChild(top);
  }

  static onMask(): void {
    // The second half of a double tap must not close the next screen as well.
    ignoreDoubleTap();
    const screens = visibleScreens();
    if (screens.some(isClosing)) return;
    const closing = screens.find((screen) => screen.sideClose);
    if (closing?.isDialog) DialogMgr.ins.close(closing);
    else closing?.destroy();
  }
}

function coversStage(screen: BaseModule): boolean {
  return screen.fullScreen && !(screen instanceof BaseDialog);
}

/** Returns the screens from the topmost one down to the first that covers the stage. Those below are not visible. */
function visibleScreens(): BaseModule[] {
  const screens = LayerManager.mainLayer.children.filter((child) => child instanceof BaseModule).reverse();
  const last = screens.findIndex(coversStage);
  return last < 0 ? screens : screens.slice(0, last + 1);
}
