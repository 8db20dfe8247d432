import { BaseModule } from '#core/base/BaseModule';
import type { Sprite } from '#engine/Sprite';
import { LayerManager } from './LayerManager';

/** Returns the open modules and dialogs, the topmost last. Returns none before the layers exist. */
export function screens(): BaseModule[] {
  return (LayerManager.mainLayer?.children ?? []).filter((child) => child instanceof BaseModule);
}

/** Returns the boxes that lie above all screens: questions, rewards and notices. */
export function boxes(): BaseModule[] {
  return notices()
    .filter((child) => child instanceof BaseModule)
    .filter((box) => !isWords(box));
}

/** Returns the newest of the short messages that float up, for example after a refused request. */
export function floatingWords(): Sprite | undefined {
  return notices().findLast(isWords);
}

function notices(): Sprite[] {
  const { alertLayer, systemLayer } = LayerManager;
  return alertLayer ? [...alertLayer.children, ...systemLayer.children] : [];
}

function isWords(node: Sprite): boolean {
  return node.name === 'words';
}
