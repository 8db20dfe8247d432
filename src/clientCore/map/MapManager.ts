import * as alert from '#clientCore/alert/alert';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { holds } from '#clientCore/frame/holds';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/main/UIManager';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { askWithRetry } from '#core/net/lostReply';
import { trackPending } from '#core/net/pendingWork';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { HOME_MAP, MAP_TYPE } from '#rules/map';
import { current } from './current';
import { FamilyMap } from './FamilyMap';
import { FriendHomeMap } from './FriendHomeMap';
import { HomeMap } from './HomeMap';
import type { MapBase } from './MapBase';
import { MapCamera } from './MapCamera';
import { MapGrid } from './MapGrid';
import type { MapGridInfo } from './MapGridInfo';
import { MapInfo } from './MapInfo';
import { MapItemBase } from './MapItemBase';
import { MapItemsInfoManager } from './MapItemsInfoManager';
import { MobileImp } from './MobileImp';
import { UserPickManager } from './UserPickManager';
import { WorldMap } from './WorldMap';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    leaving_map: [];
  }
}

interface Point {
  x: number;
  y: number;
}

/** Delay in milliseconds before a spinner appears while a map change waits for the server's reply. */
const SPINNER_DELAY = 1000;
const GRID_LEVEL = 4;

/** Moves the player from map to map, and gives access to the current one. */
export class MapManager extends MapCamera {
  static moveImp: MobileImp;
  static readonly gridBlockPool = MapGrid.pool;
  /** Number of the last map change that was requested. An earlier change that is still loading files is cancelled. */
  private static lastRequested = 0;
  /** Number of the last map change that the server has accepted. */
  private static lastEntered = 0;
  private static isSpinnerShown = false;

  static get isPickingMapItem(): boolean {
    return UserPickManager.ins.isPicking;
  }

  static setUp(): void {
    const { mapLayer } = LayerManager;
    mapLayer.on(Events.MOUSE_UP, MapManager, MapManager.onMouseUpOrOut);
    mapLayer.on(Events.MOUSE_OUT, MapManager, MapManager.onMouseUpOrOut);
    mapLayer.on(Events.MOUSE_WHEEL, MapManager, MapManager.onWheel);
    MapManager.onReSize();
    stage.on(Events.RESIZE, MapManager, MapManager.onReSize);
    const moveImp = new MobileImp(PeopleManager.getInstance().player);
    MapManager.moveImp = moveImp;
    mapLayer.on(Events.MOUSE_MOVE, moveImp, moveImp.mouseMove);
    holds.people.connect((held) => (held ? MapManager.hideAllPeople() : MapManager.showAllPeople()));
    ServerManager.returnHome = MapManager.returnHome;
  }

  // ---- entering a map

  /**
   * Moves the player to the home of a user. Resolves with false if the player is already there or is picking an item.
   */
  static async enterHome(uid: number, pos?: Point): Promise<boolean> {
    if (MapManager.isPickingMapItem) {
      UserPickManager.ins.askToStop('采集期间不能回家园，是否退出采集？', () =>
        MapManager.enterHome(uid, pos),
      );
      return false;
    }
    if (MapInfo.type === MAP_TYPE.HOME && Number.parseInt(MapInfo.mapData, 10) === uid) {
      alert.showFWords('已经在玩家家园里面！');
      return false;
    }
    await MapManager.goTo(MAP_TYPE.HOME, HOME_MAP, String(uid), pos);
    return true;
  }

  static async enterWorldMap(mapId: number, pos?: Point): Promise<void> {
    if (MapManager.isPickingMapItem) {
      const again = () => MapManager.enterWorldMap(mapId, pos);
      UserPickManager.ins.askToStop('采集期间不能切换地图，是否退出采集？', again);
      return;
    }
    const { v1: x, v2: y } = xls.get('map').get(mapId)!.bornPos;
    await MapManager.goTo(MAP_TYPE.WORLD, mapId, '', pos ?? { x, y });
  }

  static async enterFamily(familyId: string, mapId: number, pos?: Point): Promise<void> {
    if (MapManager.isPickingMapItem) {
      const again = () => MapManager.enterFamily(familyId, mapId, pos);
      UserPickManager.ins.askToStop('采集期间不能进家族，是否退出采集？', again);
      return;
    }
    await MapManager.goTo(MAP_TYPE.FAMILY, mapId, familyId, pos);
  }

  /** Takes the player home after a reconnect, since the server no longer knows their last map. */
  private static async returnHome(): Promise<void> {
    if (!MapManager.curMap) return;
    UserPickManager.ins.stopPick();
    const home = { type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: String(LocalInfo.uid) };
    await MapManager.startChangeMap(new pb.cs_enter_map(home), false);
  }

  private static async goTo(type: number, mapId: number, mapData: string, pos?: Point): Promise<void> {
    const xy = pos && new pb.Point(pos);
    await MapManager.startChangeMap(new pb.cs_enter_map({ type, mapId, mapData, xy }));
  }

  // ---- changing the map

  /**
   * Starts a map change: waits for its preparation, such as loading files, and returns the number of the change.
   * Rejects with null if the player has meanwhile asked for another map.
   */
  static async prepareMapChange(preparation: Promise<unknown>): Promise<number> {
    const number = ++MapManager.lastRequested;
    await trackPending(preparation);
    return number < MapManager.lastRequested ? Promise.reject(null) : number;
  }

  /**
   * Changes the map. Rejects with null if the server refuses, if a later change has replaced this one, or if the new
   * map cannot be built. In the last case the player first returns to the previous map, or home.
   */
  static async startChangeMap(request: pb.cs_enter_map, mayReturn = true): Promise<void> {
    const data = pathConfig.getMapData(request.mapId);
    const number = await MapManager.prepareMapChange(res.load(data));
    if (!res.get(data)) {
      alert.showFWords('地图没有加载出来，请稍后再试');
      return Promise.reject(null);
    }
    request.xy ??= placeNearEntrance(request.mapId, res.get(data).size);
    console.log('start send change map command!');
    const reply = await MapManager.reqChangeMap(request);
    if (number < MapManager.lastEntered) return Promise.reject(null);
    MapManager.lastEntered = number;
    const back = mayReturn ? MapManager.requestToReturn() : undefined;

    console.log('enter map loading show!');
    LoadingManager.show(MapManager.getChangeMapLoadingInfo(request.type, request.mapId));
    ModuleManager.cancelOpening();
    const steps = [
      () => LoadingManager.setLoading('', 1),
      () => {
        ModuleManager.closeAllOpenModule();
        return LoadingManager.setLoading('', 40);
      },
      () => {
        MapManager.clearMap();
        MapInfo.type = request.type;
        MapInfo.mapData = request.mapData;
        MapInfo.mapID = reply.map!.mapId;
        return MapManager.mapChangeOver(reply);
      },
      () => LoadingManager.setLoading('', 100),
      () => LoadingManager.hide(),
    ];
    try {
      for (const step of steps) {
        await step();
        if (MapManager.lastEntered !== number) return Promise.reject(null);
      }
    } catch (reason) {
      if (MapManager.lastEntered === number) await MapManager.recoverFromFailure(reason, back);
      return Promise.reject(null);
    }
    console.log('loading hide!');
    EventManager.event(globalEvent.ENTER_MAP_SUCC);
  }

  /** Returns the request that brings the player back to the current place. */
  private static requestToReturn(): pb.cs_enter_map | undefined {
    if (!MapManager.curMap) return undefined;
    const { type, mapID: mapId, mapData } = MapInfo;
    const { x, y } = PeopleManager.getInstance().player;
    return new pb.cs_enter_map({ type, mapId, mapData, xy: new pb.Point({ x, y }) });
  }

  /**
   * Takes the player back to the previous map, or home. Called when the new map could not be built and the previous one
   * is already removed.
   */
  private static async recoverFromFailure(reason: unknown, back?: pb.cs_enter_map): Promise<void> {
    console.error('the map could not be built:', reason);
    if (back) {
      alert.showFWords('没能到达那里，稍后再试试吧');
      await MapManager.startChangeMap(back, false);
    } else if (MapInfo.isSelfHome) {
      ServerManager.restart('家园没有加载出来，请检查您的网络状况');
    } else {
      alert.showFWords('没能到达那里，先回家园吧');
      await MapManager.returnHome();
    }
  }

  static async reqChangeMap(request: pb.cs_enter_map): Promise<pb.sc_enter_map> {
    const number = MapManager.lastRequested;
    timer.once(SPINNER_DELAY, request, () => {
      if (holds.input.held || number < MapManager.lastRequested) return;
      MapManager.isSpinnerShown = true;
      LoadingManager.showSmall();
    });
    try {
      return await askWithRetry(request);
    } catch {
      console.log('enter map error!');
      return Promise.reject(null);
    } finally {
      timer.clearAll(request);
      if (MapManager.isSpinnerShown && number === MapManager.lastRequested) {
        MapManager.isSpinnerShown = false;
        void LoadingManager.hideSmall(true);
      }
    }
  }

  static clearMap(): void {
    EventManager.event('leaving_map');
    MapManager.curMap?.destroy();
    PeopleManager.getInstance().removeAllPeople();
    MapItemsInfoManager.instance.clearData();
  }

  static async mapChangeOver(reply: pb.sc_enter_map): Promise<void> {
    console.log('start create map!');
    const pos = reply.xy!;
    const map = MapManager.getMap();
    current.map = map;
    MapInfo.arrival = pos;
    map.initData(reply);
    await map.init();
    if (map.isLeft) return;
    map.drawMap(pos.x, pos.y);
    MapItemsInfoManager.instance.initMapItemsInfo(reply);
    MapManager.setSelfBodyPos(pos.x, pos.y);
    PeopleManager.getInstance().addMapPeople(reply.users);
    MapManager.setGridLayerVisible(false);
    if (holds.people.held) MapManager.hideAllPeople();
    console.log('enter map run complete!!!');
  }

  static getMap(): MapBase {
    if (MapInfo.type === MAP_TYPE.WORLD) return new WorldMap();
    if (MapInfo.type === MAP_TYPE.FAMILY) return new FamilyMap();
    return MapInfo.isSelfHome ? new HomeMap() : new FriendHomeMap();
  }

  static getChangeMapLoadingInfo(type: number, mapId: number): string {
    if (type === MAP_TYPE.HOME) return '正在前往家园……';
    return type === MAP_TYPE.FAMILY ? '正在前往家族……' : `正在前往 ${xls.get('map').get(mapId)!.name}……`;
  }

  /** Moves the player and the flower pet to a position, and centers the camera on them. */
  static setSelfBodyPos(x: number, y: number): void {
    const { player } = PeopleManager.getInstance();
    const { petType, freeExp, followStatus } = FlowerPetInfo;
    player.pos(x, y);
    player.creFlowerPet(petType, FlowerPetInfo.getLv(freeExp), x, y);
    player.showFlowerPet(followStatus === 1);
    MapManager.lookAt(x, y);
  }

  // ---- the current map

  static get curMap(): MapBase | undefined {
    return current.map;
  }
  static get peopleLayer(): Sprite | undefined {
    return MapManager.curMap?.peopleLayer;
  }
  static get mapItemsLayer(): Sprite | undefined {
    return MapManager.curMap?.mapItemsLayer;
  }
  static get mapExpandLayer(): Sprite | undefined {
    return MapManager.curMap?.mapExpandLayer;
  }
  static get gridLayer(): Sprite | undefined {
    return MapManager.curMap?.gridLayer;
  }
  static get mapUpLayer(): Sprite | undefined {
    return MapManager.curMap?.mapUpLayer;
  }

  static get mapGridInfoArr(): MapGridInfo[][] {
    return MapManager.curMap?.mapGridData?.mapGridInfoArr ?? [];
  }

  static checkCanPut(row: number, col: number, putType: number): boolean {
    return MapManager.curMap?.mapGridData?.checkCanPut(row, col, putType) ?? false;
  }

  static refreshGridState(putType: number): void {
    MapManager.curMap?.mapGrid?.refreshGridState(putType);
  }

  static refreshMapOccupyState(): void {
    MapManager.curMap?.mapGridData?.refreshOccupyState();
  }

  /**
   * Sorts the items layer: items further down cover those behind them, and bubbles cover all items. Other nodes stay at
   * the bottom.
   */
  static sortMapItems(): void {
    const layer = MapManager.mapItemsLayer;
    if (!layer) return;
    const { mapItemsCompare } = MapManager;
    const items = layer.children.filter((child) => child instanceof MapItemBase).sort(mapItemsCompare);
    const bubbles = items.flatMap(({ mcReward }) => (mcReward?.parent === layer ? [mcReward] : []));
    const sorted = [...items, ...bubbles.sort(mapItemsCompare)];
    const top = layer.children.slice(-sorted.length);
    if (sorted.some((child, index) => child !== top[index]))
      for (const child of sorted) layer.addChild(child);
  }

  static mapItemsCompare(a: Sprite, b: Sprite): number {
    return Math.sign(a.y - b.y || a.x - b.x);
  }

  static setGridLayerVisible(isVisible: boolean): void {
    const { gridLayer } = MapManager;
    if (!gridLayer) return;
    if (isVisible) LayerManager.mapLayer.addChildAt(gridLayer, GRID_LEVEL);
    else gridLayer.removeSelf();
  }

  static hideAllPeople(): void {
    if (MapManager.peopleLayer) MapManager.peopleLayer.visible = false;
  }

  static showAllPeople(): void {
    if (MapManager.peopleLayer) MapManager.peopleLayer.visible = true;
  }

  /** Shows or hides the whole map with its controls. Battles hide it. */
  static showGarden(isShown: boolean): void {
    MapManager.curMap?.setAllLayerShowState(isShown);
    if (isShown) UIManager.open();
    else UIManager.close();
  }

  static enterEditMode(): void {
    holds.people.take(MapManager);
    MapManager.moveImp.disableMove();
    UIManager.close(MapManager);
    MapManager.startEdgeScroll();
  }

  static exitEditMode(): void {
    holds.people.release(MapManager);
    MapManager.moveImp.enableMove();
    UIManager.open(MapManager);
    MapManager.stopEdgeScroll();
  }

  // ---- input events

  static onMouseDown(event: SpriteEvent): void {
    if (!guide.isRunning()) MapManager.moveImp.mouseDown(event);
  }

  static onMouseUpOrOut(event: SpriteEvent): void {
    MapManager.moveImp.mouseUpOrOut(event);
  }

  static onWheel(event: SpriteEvent): void {
    MapManager.moveImp.mouseWheel(event);
  }
}

/**
 * Returns a random position near the map's entrance, so that players do not all arrive at the same point. The vertical
 * distance is smaller than the horizontal one, because players could otherwise arrive in the sky.
 */
function placeNearEntrance(mapId: number, [width, height]: readonly [number, number]): pb.Point {
  const { v1, v2 } = xls.get('map').get(mapId)!.bornPos;
  const near = (middle: number, spread: number, end: number) =>
    Math.min(Math.max(middle + (Math.random() * 2 - 1) * spread, 0), end);
  return new pb.Point({ x: near(v1, 300, width), y: near(v2, 200, height) });
}
