import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { UIManager } from '#clientCore/main/UIManager';
import type { MapExpand } from '#clientCore/mapEditor/MapExpand';
import { PersonLayer } from '#clientCore/person/PersonLayer';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { Image } from '#engine/Image';
import { loadFile } from '#engine/loader';
import { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';
import { downloadPriority } from './downloadPriority';
import { MapGrid } from './MapGrid';
import { MapGridData } from './MapGridData';
import { MapInfo } from './MapInfo';

interface MapData {
  size: [width: number, height: number];
  childSize: [width: number, height: number];
  row: number;
  col: number;
}

const LAYERS = 9;
/** Limit on parallel downloads of ground tiles. With more, the tiles that the player sees would arrive later. */
const TILES_AT_ONCE = 4;

/** Base class for the map that the player has entered. Each kind of map has a subclass. */
export abstract class MapBase {
  mapServerData!: pb.sc_enter_map;
  mapGridData?: MapGridData;
  mapGrid?: MapGrid;
  mapExpend?: MapExpand;
  /** Layers from bottom to top. Empty after the player has left the map. */
  private layers: Sprite[];

  protected abstract readonly mainUI: Parameters<typeof UIManager.changeMainUI>[0];

  constructor() {
    this.layers = Array.from({ length: LAYERS }, () => {
      // With a fixed size, a layer is not resized each time a child is added or removed.
      const layer = new Sprite().size(0, 0);
      return LayerManager.mapLayer.addChild(layer);
    });
  }

  get backMap(): Sprite {
    return this.layers[0];
  }
  get middleMap(): Sprite {
    return this.layers[1];
  }
  get mapExpandLayer(): Sprite {
    return this.layers[2];
  }
  get mapItemsLayer(): Sprite {
    return this.layers[3];
  }
  get mapUpLayer(): Sprite {
    return this.layers[4];
  }
  get gridLayer(): Sprite {
    return this.layers[5];
  }
  get peopleLayer(): Sprite {
    return this.layers[6];
  }
  get pickLayer(): Sprite {
    return this.layers[7];
  }

  get isLeft(): boolean {
    return this.layers.length === 0;
  }

  initData(reply: pb.sc_enter_map): void {
    this.mapServerData = reply;
  }

  async init(): Promise<void> {
    await this.preload();
    if (this.isLeft) return;
    UIManager.changeMainUI(this.mainUI);
    this.initMapGridData();
    void this.initMapExpandData();
    console.log('start load map UI');
    const start = Date.now();
    await res.load(pathConfig.getMapData(MapInfo.mapID));
    console.log('map data time: ', Date.now() - start);
    await res.load(pathConfig.getSimpleMap(MapInfo.mapID));
    console.log('map simple time: ', Date.now() - start);
    await LoadingManager.setLoading('', 80);
    if (!this.isLeft) this.initMap();
  }

  /** Loads files and data that this kind of map needs before it is shown. */
  protected async preload(): Promise<void> {}

  protected initMapGridData(): void {}

  protected async initMapExpandData(): Promise<void> {}

  protected makeGrid(): void {
    this.mapGridData = new MapGridData();
    this.mapGridData.initMapGridInfo();
    this.mapGrid = new MapGrid(this.mapGridData, this.gridLayer);
  }

  initMap(): void {
    const { size, childSize, row, col }: MapData = res.get(pathConfig.getMapData(MapInfo.mapID));
    const [width, height] = size;
    this.middleMap.removeChildren();
    this.backMap.addChild(new Image(pathConfig.getSimpleMap(MapInfo.mapID)).size(width, height));
    this.middleMap.size(width, height);
    this.middleMap.mouseEnabled = true;
    Object.assign(MapInfo, {
      mapWidth: width,
      mapHeight: height,
      mapGridWidth: childSize[0],
      mapGridHeight: childSize[1],
      row,
      column: col,
      mapScale: 1,
    });
    LayerManager.mapLayer.scale(1).pos(0, 0);
    PersonLayer.ins.setup(this.peopleLayer);
    const music = xls.get('map').get(MapInfo.mapID)?.Bgm;
    // After a reconnect, the home is rebuilt below a running battle. The battle restarts the home's music when it ends.
    if (music && !GlobalConfig.battleCopy) AnimateMovieManager.playMusicOfPlace(pathConfig.getBgmUrl(music));
    console.log('map init complete!');
  }

  /** Loads and shows the ground tiles, the nearest to a point first. Stops when the player leaves the map. */
  drawMap(x: number, y: number): void {
    const { row, column, mapGridWidth, mapGridHeight } = MapInfo;
    const distance = ([r, c]: readonly [number, number]) =>
      Math.hypot((c + 0.5) * mapGridWidth - x, (r + 0.5) * mapGridHeight - y);
    const tiles = Array.from({ length: row * column }, (_, index) => {
      return [Math.floor(index / column), index % column] as const;
    }).sort((a, b) => distance(a) - distance(b));
    const drawNext = async () => {
      for (let tile = tiles.shift(); tile && !this.isLeft; tile = tiles.shift())
        await this.drawMapGrid(...tile);
    };
    for (let i = 0; i < TILES_AT_ONCE; i++) void drawNext();
  }

  async drawMapGrid(row: number, column: number): Promise<void> {
    const path = pathConfig.getMapGrid(MapInfo.mapID, row, column);
    const { mapGridWidth, mapGridHeight } = MapInfo;
    const [x, y] = [column * mapGridWidth, row * mapGridHeight];
    await loadFile(path, { priority: downloadPriority(x, y, mapGridWidth, mapGridHeight) });
    if (this.isLeft || !res.get(path)) return;
    this.middleMap.addChild(new Image(path).size(mapGridWidth, mapGridHeight).pos(x, y));
  }

  setAllLayerShowState(isShown: boolean): void {
    for (const layer of this.layers) layer.visible = isShown;
  }

  destroy(): void {
    const ground = [...this.backMap.children, ...this.middleMap.children];
    for (const layer of this.layers) {
      layer.removeChildren();
      layer.removeSelf();
    }
    for (const picture of ground) picture.dispose();
    this.layers = [];
    this.mapExpend?.destroy();
    this.mapGrid?.destroy();
    this.mapGridData?.destroy();
    this.mapExpend = undefined;
    this.mapGrid = undefined;
    this.mapGridData = undefined;
  }
}
