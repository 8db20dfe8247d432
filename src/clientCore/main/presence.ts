import { LayerManager } from '#clientCore/frame/LayerManager';
import { landmark } from '#clientCore/frame/landmarks';
import { UIManager } from '#clientCore/frame/UIManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Tween } from '#engine/Tween';

const DURATION = 200;

/** Puts the view of a main interface over the map, its right block at the stage's edge and the chat ticker beside it. */
export function showMainView(view: Sprite & { mcRightView: Sprite }): void {
  makeWhole(view);
  view.mcRightView.x = stage.width;
  LayerManager.uiLayer.addChild(view);
  UIManager.showTalk();
  landmark('main', (part) => (part ? undefined : view));
}

/** Lets a view vanish, deaf to taps from now on. */
export function fadeOut(view: Sprite): void {
  fade(view, 0);
}

export function fadeIn(view: Sprite): void {
  fade(view, 1);
}

/** Gives a view that has faded, or is about to, its full presence at once. */
export function makeWhole(view: Sprite): void {
  Tween.clearAll(view);
  view.alpha = 1;
  view.mouseEnabled = true;
}

function fade(view: Sprite, alpha: number): void {
  Tween.clearAll(view);
  view.mouseEnabled = alpha > 0;
  Tween.to(view, { alpha }, DURATION);
}
