import { LayerManager } from '#clientCore/frame/LayerManager';
import { landmark } from '#clientCore/frame/landmarks';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

const TOP = 10;

landmark('familyActivity', (name) => (name ? LayerManager.uiLayer.getChildByName(name) : undefined));

/** Hangs an activity's banner in the middle of the main interface's upper edge. */
export function showBanner<Banner extends Sprite>(banner: Banner, name: string): Banner {
  Object.assign(banner, { name, anchorX: 0.5 }).pos(stage.width / 2, TOP);
  return LayerManager.uiLayer.addChild(banner);
}
