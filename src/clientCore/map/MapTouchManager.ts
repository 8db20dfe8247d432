import { LayerManager } from '#clientCore/frame/LayerManager';
import { Events } from '#engine/Events';
import { MapManager } from './MapManager';

/** Tells what on the map a finger touches. */
export class MapTouchManager {
  static setUp(): void {
    LayerManager.mapLayer.on(Events.MOUSE_DOWN, MapTouchManager, MapManager.onMouseDown);
  }
}
