import { fadeIn, fadeOut, makeWhole } from '#clientCore/frame/fade';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { landmark } from '#clientCore/frame/landmarks';
import { MainUIBase } from '#clientCore/frame/MainUIBase';
import { UIManager } from '#clientCore/frame/UIManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** A main interface with a view, which lies over the map while it is open. */
export abstract class MainInterface<View extends Sprite & { mcRightView: Sprite }> extends MainUIBase {
  /** None before the first `setUp`. */
  protected _mainUI!: View;

  /** The view's right block stands at the stage's edge, and the chat ticker beside it. */
  override open(): void {
    const { _mainUI: view } = this;
    view.mcRightView.fitStage = () => {
      view.mcRightView.x = stage.width;
    };
    makeWhole(view);
    LayerManager.uiLayer.addChild(view);
    UIManager.showTalk();
    landmark('main', (part) => (part ? undefined : view));
  }

  override close(): void {
    this._mainUI.removeSelf();
  }

  override isHide(): boolean {
    return !this._mainUI.displayed;
  }

  override hide(): void {
    fadeOut(this._mainUI);
  }

  override show(): void {
    fadeIn(this._mainUI);
  }
}
