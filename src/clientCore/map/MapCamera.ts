import { LayerManager } from '#clientCore/frame/LayerManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { MapInfo } from './MapInfo';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.MAP_SCALE]: [scale: number];
  }
}

/** Speed at which the map scrolls while an item is dragged near the edge of the stage, in stage pixels per frame. */
const BOUND_MOVE_MAP_SPEED = 12;
const BOUND_MARGIN = 200;

const scaledSize = (scale: number) => ({
  width: MapInfo.mapWidth * scale,
  height: MapInfo.mapHeight * scale,
});

/** The camera: moves and zooms the map by changing the position and scale of the map layer. */
export class MapCamera {
  /** Returns the stage position of the item that the player drags, if there is one. Set by the map editor. */
  static dragPosition = (): { x: number; y: number } | undefined => undefined;
  /** The inner part of the stage. While an item is dragged outside this rectangle, the map scrolls. */
  static boundRect = { x: 0, y: 0, width: 0, height: 0 };

  /** Keeps the same part of the map in the middle when the stage changes its size. */
  static onReSize(): void {
    const { mapLayer } = LayerManager;
    const { boundRect } = MapCamera;
    if (boundRect.width > 0) mapLayer.x += (stage.width - BOUND_MARGIN - boundRect.width) / 2;
    MapCamera.boundRect = { x: 100, y: 80, width: stage.width - BOUND_MARGIN, height: stage.height - 230 };
    if (MapInfo.mapWidth === 0) return;
    const smallest = Math.max(stage.width / MapInfo.mapWidth, stage.height / MapInfo.mapHeight);
    MapCamera.scaleAbout(stage.width / 2, stage.height / 2, Math.max(MapInfo.mapScale, smallest));
  }

  /** Converts a position on the map to one on the stage. */
  static toStage(x: number, y: number): { x: number; y: number } {
    const { mapLayer } = LayerManager;
    return { x: x * MapInfo.mapScale + mapLayer.x, y: y * MapInfo.mapScale + mapLayer.y };
  }

  /** Moves the map back if the stage shows an area outside the edges of the map. */
  static clampMap(): void {
    const { mapLayer } = LayerManager;
    const { width, height } = scaledSize(MapInfo.mapScale);
    mapLayer.x = Math.max(Math.min(mapLayer.x, 0), stage.width - width);
    mapLayer.y = Math.max(Math.min(mapLayer.y, 0), stage.height - height);
  }

  static lookAt(x: number, y: number): void {
    LayerManager.mapLayer.pos(stage.width / 2 - x, stage.height / 2 - y);
    MapCamera.clampMap();
  }

  /** Scrolls the map just as far as needed to bring a point into `boundRect`. */
  static scrollIntoView(x: number, y: number): void {
    const { mapLayer } = LayerManager;
    const { boundRect } = MapCamera;
    const at = MapCamera.toStage(x, y);
    const missing = (place: number, start: number, size: number) =>
      Math.max(start, Math.min(place, start + size)) - place;
    mapLayer.x += missing(at.x, boundRect.x, boundRect.width);
    mapLayer.y += missing(at.y, boundRect.y, boundRect.height);
    MapCamera.clampMap();
  }

  static checkScale(scale: number): boolean {
    const { width, height } = scaledSize(scale);
    return width >= stage.width && height >= stage.height;
  }

  /** Zooms by one step around a point of the stage: in if `delta` is positive, otherwise out. */
  static zoom(x: number, y: number, delta: number): void {
    const { mapScale, scaleChangePerFrame, mapMinScale, mapMaxScale } = MapInfo;
    const scale = delta > 0 ? mapScale + scaleChangePerFrame : mapScale - scaleChangePerFrame;
    if (scale < mapMinScale || scale >= mapMaxScale || !MapCamera.checkScale(scale)) return;
    MapCamera.scaleAbout(x, y, scale);
  }

  private static scaleAbout(x: number, y: number, scale: number): void {
    const { mapLayer } = LayerManager;
    const growth = scale / MapInfo.mapScale - 1;
    mapLayer.pos(mapLayer.x - (x - mapLayer.x) * growth, mapLayer.y - (y - mapLayer.y) * growth);
    mapLayer.scale(scale);
    MapInfo.mapScale = scale;
    MapCamera.clampMap();
    EventManager.event(globalEvent.MAP_SCALE, scale);
  }

  protected static startEdgeScroll(): void {
    timer.frameLoop(1, MapCamera, MapCamera.moveMapWhenBound);
  }

  protected static stopEdgeScroll(): void {
    timer.clear(MapCamera, MapCamera.moveMapWhenBound);
  }

  /** Scrolls the map while an item is dragged near the edge of the stage. */
  static moveMapWhenBound(): void {
    const place = MapCamera.dragPosition();
    if (!place) return;
    const { mapLayer } = LayerManager;
    const { x, y, width, height } = MapCamera.boundRect;
    const pull = (at: number, start: number, end: number) =>
      at < start ? BOUND_MOVE_MAP_SPEED : at >= end ? -BOUND_MOVE_MAP_SPEED : 0;
    mapLayer.x += pull(place.x, x, x + width);
    mapLayer.y += pull(place.y, y, y + height);
    MapCamera.clampMap();
  }
}
