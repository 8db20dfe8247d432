import { LayerManager } from '#clientCore/frame/LayerManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { fadeIn, fadeOut, showFully } from './fade';
import { MainUIBase } from './MainUIBase';
import { UIManager } from './UIManager';

/** Base class for the controls that lie over a map, such as the buttons and the player's level. */
export abstract class MainInterface<View extends Sprite & { mcRightView: Sprite }> extends MainUIBase {
  /** Created by the first call of `setUp`. */
  protected _mainUI!: View;

  /** Shows the controls and the latest chat messages. The right part of the view stays at the edge of the stage. */
  override open(): void {
    const { _mainUI: view } = this;
    view.mcRightView.fitStage = () => {
      view.mcRightView.x = stage.width;
    };
    showFully(view);
    LayerManager.uiLayer.addChild(view);
    UIManager.showTalk();
    registerNodeFinder('main', (part) => (part ? undefined : view));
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
