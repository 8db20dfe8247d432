import { LayerManager } from '#clientCore/frame/LayerManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import type { Sprite } from '#engine/Sprite';

const TOP = 10;

registerNodeFinder('familyActivity', (name) =>
  name ? LayerManager.uiLayer.getChildByName(name) : undefined,
);

/** Places an activity's banner at the top of the main interface, in the middle. */
export function showBanner<Banner extends Sprite>(banner: Banner, name: string): Banner {
  Object.assign(banner, { name, centerX: 0, y: TOP });
  return LayerManager.uiLayer.addChild(banner);
}
