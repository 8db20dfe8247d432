import * as alert from '#clientCore/alert/alert';
import { showRareItems } from '#clientCore/alert/showRareItems';
import { DecorationInfo } from '#clientCore/data/DecorationInfo';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { SeedInfo } from '#clientCore/data/SeedInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { IN_PACKAGE, ITEM_KIND, ON_MAP } from '#rules/map';
import { BuildingMapItem } from './BuildingMapItem';
import { DecorationMapItem } from './DecorationMapItem';
import { FamilyBuildMapItem } from './FamilyBuildMapItem';
import { FlowerMapItem } from './FlowerMapItem';
import { ItemStacks } from './ItemStacks';
import { MapInfo } from './MapInfo';
import type { MapItemBase } from './MapItemBase';
import { MapItemInfo } from './MapItemInfo';
import { MapManager } from './MapManager';
import { NextMapMessages } from './NextMapMessages';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.HARVEST_ONE_FLOWER]: [flowerId: number];
    shop_buy_succ: Parameters<MapItemsInfoManager['onShopBuy']>;
  }
}

/**
 * Returns the class for each kind of item. This is a function and not a constant, because the classes import this file
 * and may not be loaded yet when this file runs.
 */
const views = (): Record<number, (new (info: MapItemInfo) => MapItemBase) | undefined> => ({
  [ITEM_KIND.WORKSHOP]: BuildingMapItem,
  [ITEM_KIND.FLOWER]: FlowerMapItem,
  [ITEM_KIND.DECORATION]: DecorationMapItem,
  [ITEM_KIND.FAMILY_BUILDING]: FamilyBuildMapItem,
  [ITEM_KIND.FAMILY_DECORATION]: DecorationMapItem,
});

const SHOP_BUY_SUCC = 'shop_buy_succ';

/** All items on the current map, and the packages with items that the player can place there. */
export class MapItemsInfoManager {
  private static _instance?: MapItemsInfoManager;
  private _mapItemsArr: MapItemBase[] = [];
  /**
   * All workshops in the home, placed or in the package, by their key `getTime`. The view of a placed workshop uses the
   * same record.
   */
  private readonly _allBuildingInfoArr = new HashMap<MapItemInfo>();
  /** Ids of the workshops that the player owns. They stay known while the player is on other maps. */
  private readonly ownWorkshops = new Set<number>();
  private readonly seeds = new ItemStacks(({ seedID }) => seedID, makeSeed);
  private readonly decorations = new ItemStacks(({ decoID }) => decoID, makeDecoration);
  private saved: readonly pb.Build[] = [];
  /** Number of the last request for the packages. */
  private lastRequest = 0;
  /** Number of the request whose reply is in use. Replies to earlier requests are ignored. */
  private lastReply = 0;
  private collectingAll?: Promise<void>;
  private readonly messages = new NextMapMessages();

  static get instance(): MapItemsInfoManager {
    MapItemsInfoManager._instance ??= new MapItemsInfoManager();
    return MapItemsInfoManager._instance;
  }

  private constructor() {
    this.messages.listen(pb.sc_notify_user_build_change, this, this.onBuildChange);
    this.messages.listen(pb.sc_add_build_notify, this, this.onNewBuilds);
    registerNodeFinder('map', (item) => {
      if (item === 'newest') return this._mapItemsArr.toSorted((a, b) => a.getTime - b.getTime).at(-1);
      return item ? this.getMapItemInMap(Number(item)) : LayerManager.mapLayer;
    });
  }

  // ---- entering and leaving a map

  initMapItemsInfo({ builds }: pb.sc_enter_map): void {
    this.addAllMapItems(builds);
    if (MapInfo.isSelfHome) this.listen();
    EventManager.on('day_began', this, this.updateBubbles);
    timer.loop(1000, this, this.producingTimeCount);
    if (MapInfo.isSelfHome || MapInfo.isSelfFamily) {
      void this.checkBuildingsInPackage();
      this.saved = [...builds];
    }
    MapManager.sortMapItems();
    this.messages.deliver();
  }

  clearData(): void {
    EventManager.offAllCaller(this);
    timer.clear(this, this.producingTimeCount);
    for (const view of this._mapItemsArr) view.destroy();
    this._mapItemsArr = [];
    this._allBuildingInfoArr.clear();
    this.emptyPackages(++this.lastRequest);
    this.saved = [];
  }

  /** Updates the bubbles on a new day, when visitors can help their friends again. */
  private updateBubbles(): void {
    for (const view of this._mapItemsArr) view.showCompleteReward();
  }

  private listen(): void {
    EventManager.on(globalEvent.PRODUCE_SPEED_UP_SUCC, this, this.refreshRewardState);
    EventManager.on(globalEvent.GET_ONE_PRODUCT_IN_MODULE, this, this.refreshRewardState);
    EventManager.on(globalEvent.PRODUCE_GET_ALL_PRODUCTION, this, this.getAllProduction);
    EventManager.on(SHOP_BUY_SUCC, this, this.onShopBuy);
    EventManager.on('reconnected', this, this.reloadMap);
  }

  // ---- items on the map

  addAllMapItems(builds: readonly pb.Build[]): void {
    for (const info of this.recordsOf(builds)) this.addOneMapItem(info);
  }

  addOneMapItem(info: MapItemInfo): void {
    const View = views()[info.type];
    if (!View) return;
    const view = new View(info);
    this._mapItemsArr.push(view);
    MapManager.mapItemsLayer!.addChild(view);
  }

  /** Adds an item to the map, moves it or removes it, depending on `putState` in its record. */
  changeMapItemState(info: MapItemInfo): void {
    this.apply(info);
    this.sortAndUpdateGrid();
  }

  private apply(info: MapItemInfo): void {
    if (info.putState === IN_PACKAGE) this.removeOneMapItem(info.getTime);
    else if (info.putState === ON_MAP) this.place(info);
    else console.log("run changeMapItemState function 'else' command");
  }

  private place(info: MapItemInfo): void {
    if (!this.getMapItemInMap(info.getTime)) this.addOneMapItem(info);
    const view = this.getMapItemInMap(info.getTime);
    if (!view) return;
    const { mapPosRow, mapPosCol, isReverse } = info;
    Object.assign(view.mapItemInfo, { mapPosRow, mapPosCol, isReverse });
    view.visible = true;
    view.setPos();
  }

  private sortAndUpdateGrid(): void {
    MapManager.sortMapItems();
    MapManager.refreshMapOccupyState();
  }

  removeOneMapItem(getTime: number): void {
    const view = this.getMapItemInMap(getTime);
    if (!view) return;
    this._mapItemsArr = this._mapItemsArr.filter((each) => each !== view);
    view.removeWithFade();
  }

  /**
   * Removes a harvested flower from the map. Does nothing if the player is on another map by now, where another item
   * may have the same key.
   */
  removeHarvested(flower: MapItemInfo): void {
    if (this.getMapItemInMap(flower.getTime)?.mapItemInfo === flower) this.removeOneMapItem(flower.getTime);
  }

  getMapItemInMap(getTime: number): MapItemBase | undefined {
    return this._mapItemsArr.find((view) => view.getTime === getTime);
  }

  /** Shows the server's layout after the editor has saved or undone changes. */
  refreshAllMapItems(builds: readonly pb.Build[]): void {
    this.saved = [...builds];
    this.clearTmpMapItems();
    for (const info of this.recordsOf(builds)) this.apply(info);
    this.sortAndUpdateGrid();
  }

  clearTmpMapItems(): void {
    for (const { getTime, mapItemInfo } of this.getAllMapItems())
      if (mapItemInfo.isTemporary) this.removeOneMapItem(getTime);
  }

  refreshOneProducingState(build: pb.Build): void {
    const view = this.getMapItemInMap(build.getTime);
    if (!view) return;
    const { mapItemInfo } = view;
    mapItemInfo.refreshItemInfo(build);
    view.setPos();
    if (mapItemInfo.type !== ITEM_KIND.FLOWER || mapItemInfo.putState !== IN_PACKAGE) return;
    EventManager.event(globalEvent.HARVEST_ONE_FLOWER, mapItemInfo.id);
    this.removeOneMapItem(build.getTime);
  }

  /** Returns a record for each of the server's items. Updates known records and creates missing ones. */
  private recordsOf(builds: readonly pb.Build[]): MapItemInfo[] {
    if (MapInfo.isSelfHome) this.rememberWorkshops(builds);
    const known = builds.filter(({ buildId }) => xls.get('manageBuildingId').has(buildId));
    return known.map((build) => {
      const { getTime } = build;
      const held = this._allBuildingInfoArr.get(getTime) ?? this.getMapItemInMap(getTime)?.mapItemInfo;
      held?.refreshItemInfo(build);
      const info = held ?? MapItemInfo.createMapItemInfoByIBuild(build);
      if (info.type === ITEM_KIND.WORKSHOP) this._allBuildingInfoArr.add(getTime, info);
      return info;
    });
  }

  private rememberWorkshops(builds: readonly pb.Build[]): void {
    for (const { buildId } of builds)
      if (xls.get('manageBuildingId').get(buildId)?.type === ITEM_KIND.WORKSHOP)
        this.ownWorkshops.add(buildId);
  }

  // ---- packages

  /**
   * Reloads the packages (the lists of items that the player can place). Until the reply arrives, the old lists stay.
   * The reply is ignored if a newer one has arrived, if the player has left the map, or if `isWanted` returns false.
   */
  async checkBuildingsInPackage(isWanted = () => true): Promise<void> {
    const number = ++this.lastRequest;
    const isOld = () => number < this.lastReply || !isWanted();
    if (MapInfo.isSelfHome) {
      const { builds, decs, seeds } = await net.sendAndWait(new pb.cs_get_all_builds_info());
      if (isOld()) return;
      this.emptyPackages(number);
      this.recordsOf(builds);
      for (const { SeedId, seedNum } of seeds) this.addSeedToPackage(SeedId, seedNum);
      this.fillDecorations(decs);
    } else if (MapInfo.isSelfFamily) {
      const { familyId: fmlId } = FamilyMgr.ins;
      const { decs } = await net.sendAndWait(new pb.cs_get_family_build_list({ fmlId }));
      if (isOld()) return;
      this.emptyPackages(number);
      this.fillDecorations(decs);
    }
  }

  private emptyPackages(question: number): void {
    this.lastReply = question;
    this.seeds.list = [];
    this.decorations.list = [];
  }

  private fillDecorations(decs: readonly pb.DecorateNotInMapItem[]): void {
    for (const { buildId, buildNum } of decs) this.decorations.add(buildId, buildNum);
  }

  addSeedToPackage(id: number, count: number): void {
    this.seeds.add(id, count);
  }

  addOneDecToPackage(id: number): void {
    this.decorations.add(id, 1);
  }

  reduceSeed(id: number, count = 1): void {
    this.seeds.reduce(id, count);
  }

  reduceDeco(id: number, count = 1): void {
    this.decorations.reduce(id, count);
  }

  getSeedInPackage(): SeedInfo[] {
    return this.seeds.list;
  }

  getDecorationInPackage(): DecorationInfo[] {
    return this.decorations.list;
  }

  getPackageSeedNum(id: number): number {
    return this.seeds.count(id);
  }

  getPackageDecorationNumInById(id: number): number {
    return this.decorations.count(id);
  }

  // ---- messages from the server

  /**
   * Reloads the map and the packages after a reconnect, since a harvest or purchase may have succeeded without a reply.
   * Does nothing while the player edits the map.
   */
  private async reloadMap(): Promise<void> {
    const { curMap } = MapManager;
    const isWanted = () => MapManager.curMap === curMap && !MapInfo.mapEditState;
    if (!isWanted()) return;
    const { builds } = await net.sendAndWait(new pb.cs_map_build_opt(), true);
    if (!isWanted()) return;
    const known = new Set(builds.map(({ getTime }) => getTime));
    for (const { getTime } of this.getAllMapItems()) if (!known.has(getTime)) this.removeOneMapItem(getTime);
    this.refreshAllMapItems(builds);
    await this.checkBuildingsInPackage(isWanted);
  }

  /** Adds new items of the player, and updates workshops and flowers that friends have sped up. */
  private onNewBuilds({ builds }: pb.sc_add_build_notify): void {
    this.rememberWorkshops(builds);
    if (!MapInfo.isSelfHome) return;
    for (const build of builds) {
      const kind = xls.get('manageBuildingId').get(build.buildId)?.type;
      if (this.getMapItemInMap(build.getTime)) this.refreshOneProducingState(build);
      else if (build.whereIs === ON_MAP)
        for (const info of this.recordsOf([build])) this.changeMapItemState(info);
      else if (kind === ITEM_KIND.WORKSHOP) this.recordsOf([build]);
      else if (kind === ITEM_KIND.FLOWER)
        this.addSeedToPackage(SeedFlowerRelateConf.getRelateID(build.buildId)!, 1);
      else if (kind === ITEM_KIND.DECORATION) this.addOneDecToPackage(build.buildId);
    }
  }

  /** Adds bought seeds to the package. For other goods the server sends a message. */
  private onShopBuy(id: number, count: number): void {
    if (SeedFlowerRelateConf.isSeed(id)) this.addSeedToPackage(id, count);
  }

  /** Shows what other players have changed on a friend's or the family's map. */
  private onBuildChange({ builds, areaIds }: pb.sc_notify_user_build_change): void {
    if (MapInfo.isSelfHome) return;
    if (areaIds.length > 0) MapManager.curMap?.mapExpend?.openAreas(areaIds);
    if (MapInfo.isSelfFamily) this.saved = withChanges(this.saved, builds);
    for (const info of this.recordsOf(builds)) this.apply(info);
    // Sort the items only once per frame, because several messages may arrive together.
    timer.frameOnce(1, this, this.sortAndUpdateGrid);
  }

  // ---- production

  /**
   * Updates the remaining times on the map. Called every second. The event is needed only by screens in the player's
   * own home.
   */
  producingTimeCount(): void {
    for (const view of this._mapItemsArr) view.refreshRestTime();
    if (MapInfo.isSelfHome) EventManager.event(globalEvent.PRODUCE_TIME_REFRESH);
  }

  refreshRewardState(getTime: number): void {
    this.getMapItemInMap(getTime)?.getOrProduceOneProduct();
  }

  async getProduction(getTime: number): Promise<void> {
    await this.getMapItemInMap(getTime)?.getReward();
  }

  /** Collects all finished products. If a request is already under way, returns its promise. */
  getAllProduction(): Promise<void> {
    this.collectingAll ??= unlessScreensClose(this.collectAll()).finally(() => {
      this.collectingAll = undefined;
    });
    return this.collectingAll;
  }

  private async collectAll(): Promise<void> {
    const { curMap } = MapManager;
    const { builds, items, rareItems } = await net.sendAndWait(new pb.cs_one_click_get_output());
    if (MapManager.curMap === curMap) for (const build of builds) this.refreshOneProducingState(build);
    const gains = GoodsInfo.createArray(items, true);
    alert.showGains(gains.map(({ itemID, itemNum }) => ({ id: itemID, cnt: itemNum })));
    showRareItems(rareItems);
    EventManager.event(globalEvent.PRODUCE_GET_ALL_PRODUCTION_SUCC);
  }

  // ---- queries

  get mapSrvData(): readonly pb.Build[] {
    return this.saved;
  }

  getAllMapItems(): MapItemBase[] {
    return [...this._mapItemsArr];
  }

  getBuildingsAll(): MapItemInfo[] {
    return this._allBuildingInfoArr.getValues();
  }

  getBuildingsInPackage(): MapItemInfo[] {
    return this.getBuildingsAll().filter(({ putState }) => putState === IN_PACKAGE);
  }

  getBuildingInfoByGetTime(getTime: number): MapItemInfo | null {
    return this._allBuildingInfoArr.get(getTime);
  }

  getBuildingInfoByID(id: number): MapItemInfo | undefined {
    return this.getBuildingsAll().find((info) => info.id === id);
  }

  checkHasSomeById(id: number): MapItemInfo | undefined {
    return this.getBuildingInfoByID(id);
  }

  ownsWorkshop(id: number): boolean {
    return this.ownWorkshops.has(id);
  }

  getAllFlowerInMap(): MapItemInfo[] {
    return this.recordsInMap(({ type }) => type === ITEM_KIND.FLOWER);
  }

  getFlowerInMapByID(id: number): MapItemInfo[] {
    return this.recordsInMap((info) => info.id === id);
  }

  getFlowerInfoByID(id: number): MapItemInfo | undefined {
    return this.getFlowerInMapByID(id)[0];
  }

  getDecorationInMap(): MapItemInfo[] {
    return this.recordsInMap(({ isDecoration }) => isDecoration);
  }

  getAllDecorationNumByid(id: number): number {
    return this.getFlowerInMapByID(id).length + this.getPackageDecorationNumInById(id);
  }

  private recordsInMap(matches: (info: MapItemInfo) => boolean): MapItemInfo[] {
    return this._mapItemsArr.map((view) => view.mapItemInfo).filter(matches);
  }
}

/** Returns the layout with the changed items replaced. */
function withChanges(layout: readonly pb.Build[], news: readonly pb.Build[]): pb.Build[] {
  const changed = new Set(news.map(({ getTime }) => getTime));
  return [...layout.filter(({ getTime }) => !changed.has(getTime)), ...news];
}

function makeSeed(id: number, count: number): SeedInfo {
  const seed = new SeedInfo();
  seed.createSeedInfo(id, count);
  return seed;
}

function makeDecoration(id: number, count: number): DecorationInfo {
  const decoration = new DecorationInfo();
  decoration.createDecorationInfo(id, count);
  return decoration;
}
