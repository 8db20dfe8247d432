import { ServerManager } from '#clientCore/channel/ServerManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerGrowConf } from '#clientCore/produce/FlowerGrowConf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { type Growth, growth, RIPE_STAGE, vipGrowthSpeed } from '#rules/growth';
import { mirrored } from '#rules/hexGrid';
import { IN_PACKAGE, ITEM_KIND } from '#rules/map';
import { queueState } from '#rules/production';

/** Record of an item on a home or family map, or in the package. All parts of the client share one record per item. */
export class MapItemInfo {
  /** Upper limit of the temporary keys that new items have until they are saved on the server. */
  static readonly MAX_UNIQUE_GET_TIME = 100000000;
  static readonly FLOWER_MAX_STAGE = RIPE_STAGE;
  private static lastTemporaryKey = 10000;

  putState: number = IN_PACKAGE;
  /** First of the grid cells that the item covers. */
  mapPosRow = 0;
  mapPosCol = 0;
  isReverse = false;
  /**
   * Whether the editor has changed the item and not saved it yet. Until then, updates from the server do not change its
   * place.
   */
  isUnsaved = false;
  /** Latest data from the server. `undefined` for a new item that is not saved yet. */
  buildInfo?: pb.Build;

  readonly name: string;
  readonly captions: string;
  /** One of `ITEM_KIND`. */
  readonly type: number;
  /** Ground that the item needs: 1 land, 2 water, 3 sky. */
  readonly putType: number;
  readonly upgradeType: number;
  readonly produceFormulaID: number;
  readonly canReverse: boolean;
  readonly produceOutPutItemID: number = 0;
  readonly produceNeedItemArr: readonly xls.pair[] = [];

  // ---- workshops
  level = 0;
  produceTotalNum = 0;
  /** Time in seconds to make one product. */
  produceOneNeedTime = 0;
  produceCompleteNum = 0;
  /** Time in seconds until the whole queue is finished. */
  produceRestTime = 0;

  // ---- flowers
  /** How often the owner has harvested this kind of flower. */
  flowerGrowNum = 0;
  /** Server time in seconds when growth started, or 0 before that. */
  flowerBeginTime = 0;
  /** Growth stage from which weeds show, or 0 for no weeds. */
  flowerWeedAppearStage = 0;
  flowerNeedWater = 0;
  flowerNeedFertilizer = 0;
  vipLevel = 0;
  /** Percentage by which the science tree shortens the growth. */
  tecSpeed = 0;
  flowerCurStage = 1;

  private readonly row: xls.Row<'manageBuildingId'>;

  private constructor(
    readonly id: number,
    readonly getTime: number,
  ) {
    this.row = xls.get('manageBuildingId').get(id)!;
    const { name, captions, type, mapArea, buildingType, unlock1Formula, reverseFlag } = this.row;
    this.name = name;
    this.captions = captions;
    this.type = type;
    this.putType = mapArea;
    this.upgradeType = buildingType;
    this.produceFormulaID = unlock1Formula;
    this.canReverse = reverseFlag === 1;
    if (type !== ITEM_KIND.WORKSHOP && type !== ITEM_KIND.FLOWER) return;
    const formula = xls.get('manageBuildingFormula').get(unlock1Formula)!;
    this.produceOutPutItemID = formula.outputItem;
    this.produceNeedItemArr = formula.material;
  }

  static createMapItemInfoByIBuild(build: pb.Build): MapItemInfo {
    const info = new MapItemInfo(build.buildId, build.getTime);
    info.refreshItemInfo(build);
    return info;
  }

  /** Creates a record with a temporary key for an item from the package. */
  static createMapItemInfoByID(id: number): MapItemInfo {
    return new MapItemInfo(id, ++MapItemInfo.lastTemporaryKey);
  }

  get blockPosArr(): readonly xls.pair[] {
    return this.shapeOf(this.isReverse).blockPosArr;
  }

  /** Offset from the middle of the first cell to the corner of the picture. */
  get offsetPos(): xls.position {
    return this.shapeOf(this.isReverse).offsetPos;
  }

  /** Returns the footprint and the picture's offset for the normal or the mirrored item. */
  shapeOf(isReverse: boolean): Pick<MapItemInfo, 'blockPosArr' | 'offsetPos'> {
    const { blockPosArr, offsetPos, reverseOffsetPos } = this.row;
    return isReverse
      ? { blockPosArr: mirrored(blockPosArr), offsetPos: reverseOffsetPos }
      : { blockPosArr, offsetPos };
  }

  refreshItemInfo(build: pb.Build): void {
    this.buildInfo = build;
    const home = build.attrs?.hAttrs ?? new pb.HomeBuildAttrs();
    const family = build.attrs?.fAttrs ?? new pb.FamilyBuildAttrs();
    if (!this.isUnsaved) {
      this.putState = build.whereIs;
      this.mapPosRow = build.pos?.x ?? 0;
      this.mapPosCol = build.pos?.y ?? 0;
      this.isReverse = (this.type === ITEM_KIND.FAMILY_DECORATION ? family : home).isReverse === 1;
    }
    if (this.type === ITEM_KIND.WORKSHOP) {
      this.level = home.level;
      this.produceTotalNum = home.total;
      this.produceOneNeedTime = home.oneTime;
    } else if (this.type === ITEM_KIND.FLOWER) {
      this.readSeed(build.attrs?.sAttrs ?? new pb.SeedBuildAttrs());
    }
    this.updateProduceInfo();
  }

  /** Calculates the current progress of the workshop's queue, or the flower's growth stage. */
  updateProduceInfo(): void {
    const now = ServerManager.curServerTime;
    if (this.type === ITEM_KIND.WORKSHOP) {
      const { produceTotalNum: total, produceOneNeedTime: oneTime } = this;
      const beginTime = this.buildInfo?.attrs?.hAttrs?.beginTime ?? 0;
      const { done, restTime } = queueState({ total, oneTime, beginTime }, now);
      this.produceCompleteNum = done;
      this.produceRestTime = restTime;
    } else if (this.type === ITEM_KIND.FLOWER && this.flowerBeginTime > 0) {
      this.flowerCurStage = this.calFlowerGrowTimeInfo().growStage;
    }
  }

  /** Whether the item is new and not saved on the server yet. */
  get isTemporary(): boolean {
    return this.getTime < MapItemInfo.MAX_UNIQUE_GET_TIME;
  }

  get isDecoration(): boolean {
    return this.type === ITEM_KIND.DECORATION || this.type === ITEM_KIND.FAMILY_DECORATION;
  }

  /** Whether the workshop is producing or the flower is growing. */
  get isBusy(): boolean {
    if (this.type === ITEM_KIND.WORKSHOP) return this.produceRestTime > 0;
    return this.flowerBeginTime > 0 && !this.hasProducts;
  }

  /** Whether there are products to collect, or the flower can be harvested. */
  get hasProducts(): boolean {
    if (this.type === ITEM_KIND.WORKSHOP) return this.produceCompleteNum > 0;
    return this.flowerCurStage >= MapItemInfo.FLOWER_MAX_STAGE;
  }

  getFlowerGrowTimeInfo(): Pick<Growth, 'totalTime' | 'restTime'> {
    if (this.flowerBeginTime === 0) return { totalTime: 0, restTime: 1000000000 };
    const { totalTime, restTime } = this.calFlowerGrowTimeInfo();
    return { totalTime, restTime };
  }

  createOptInfo(opt: number): pb.mapItem {
    const pos = new pb.Point({ x: this.mapPosRow, y: this.mapPosCol });
    const isReverse = this.isReverse ? 1 : 0;
    return new pb.mapItem({ buildId: this.id, getTime: this.getTime, pos, isReverse, opt });
  }

  private readSeed(seed: pb.SeedBuildAttrs): void {
    this.flowerGrowNum = seed.exp;
    this.flowerBeginTime = seed.beginTime;
    this.flowerWeedAppearStage = seed.weedStages;
    this.flowerNeedWater = seed.needWater;
    this.flowerNeedFertilizer = seed.needFertillzer;
    this.vipLevel = LocalInfo.parseVipInfoByExp(seed.vipExp).lv;
    this.tecSpeed = seed.subTree;
  }

  private calFlowerGrowTimeInfo(): Growth {
    const { id, vipLevel, flowerGrowNum, flowerBeginTime, tecSpeed } = this;
    return growth(
      xls.get('flowerPlant').get(id)!.growUp,
      ServerManager.curServerTime - flowerBeginTime,
      FlowerGrowConf.getSpeedUpEfficiency(id, flowerGrowNum),
      vipGrowthSpeed(xls.get('vipLevel').get(vipLevel)?.privilege ?? []),
      tecSpeed,
    );
  }
}
