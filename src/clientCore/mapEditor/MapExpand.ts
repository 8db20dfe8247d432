import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { holds } from '#clientCore/frame/holds';
import { landmark } from '#clientCore/frame/landmarks';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/frame/UIManager';
import { current } from '#clientCore/map/current';
import { MapInfo } from '#clientCore/map/MapInfo';
import { urgencyOf } from '#clientCore/map/urgencyOf';
import { UntoldGoods } from '#clientCore/notice/UntoldGoods';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { askWithRetry } from '#core/net/lostReply';
import * as res from '#core/res/res';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { Image } from '#engine/Image';
import { loadFile } from '#engine/loader';
import type { Sprite } from '#engine/Sprite';
import { pb } from '#pb';
import { expandableAreas } from '#rules/mapExpand';
import { playExpandAni, playRewardBoxAni, preloadRewardBox, tweenMap } from './expansionShow';
import { MapExpandBtn } from './MapExpandBtn';

const LAYOUT = 'res/map/expandUI/mapExpand.json';
/** Left of here a button is its flag, right of here the part that expands. */
const FLAG_WIDTH = 48;
/** A picture that appears once all of these areas are open. */
const SPECIAL = { name: 'sp_1', areas: [101, 102, 103] };

type Pair = [number, number];
/** Where the pictures of each area lie, and how large the one is that covers it. */
type Places = Record<string, Record<'deco' | 'mask' | 'size', Pair>>;

const pictureOf = (kind: 'deco' | 'mask', name: number | string) => `res/map/expandUI/${kind}/${name}.png`;

/** The areas of a home: those that are open and those that can be opened next. */
export class MapExpand {
  /** What covers each area that is not opened yet. */
  private readonly _blockItemMap = new HashMap<Image>();
  private readonly _expandItemMap = new HashMap<MapExpandBtn>();
  private _mapExpandPosJson: Places = {};
  private _currShadowImg?: Image;
  private special?: Image;
  private layer!: Sprite;
  private holdsMap = false;
  private isDestroyed = false;

  /** The opened areas are the list of the entered map, which grows with them. */
  constructor(
    private readonly mapId: number,
    readonly expandAreaIDArr: number[],
  ) {}

  /** Opens the areas on the placement grid, and grows weeds over the others. */
  async setUp(): Promise<void> {
    const { mapGridData, mapExpandLayer } = current.map!;
    mapGridData!.expandAreas(this.expandAreaIDArr);
    await res.load(LAYOUT);
    const places: Places | null = res.get(LAYOUT);
    if (this.isDestroyed || !places) return;
    if (MapInfo.isSelfHome && this.expandable.length > 0) preloadRewardBox();
    this.layer = mapExpandLayer;
    this._mapExpandPosJson = places;
    this.createLockBtns();
    landmark('area', (areaId) => this.findLoakBtnById(Number(areaId)));
    this.refreshMapItemsState();
    this.onMapScale(MapInfo.mapScale);
    EventManager.on(globalEvent.MAP_SCALE, this, this.onMapScale);
  }

  destroy(): void {
    this.isDestroyed = true;
    EventManager.offAllCaller(this);
    for (const nodes of [this._blockItemMap, this._expandItemMap]) {
      for (const node of nodes.getValues()) node.dispose();
      nodes.clear();
    }
    this.hideShadow();
    this.special?.dispose();
    this.releaseMap();
  }

  findLoakBtnById(areaId: number): MapExpandBtn | undefined {
    return this._expandItemMap.get(areaId) ?? undefined;
  }

  /** A tap on an area's button, at a point of the stage. */
  expandArea(areaId: number, point: { x: number; y: number }): void {
    const button = this.findLoakBtnById(areaId);
    if (!button || !this.expandable.includes(areaId)) {
      alert.showFWords('当前位置还不能扩建，去其他位置看看吧');
      return;
    }
    const { x } = button.globalToLocal(point.x, point.y);
    if (x > FLAG_WIDTH && button.currFocus) {
      guide.did('clickRealExpandBtn');
      button.imgFlg.disabled = false;
      void ModuleManager.open('mapExpand.MapExpandModule', areaId);
    } else if (x < FLAG_WIDTH && !button.imgFlg.disabled) {
      this.focus(button.currFocus ? undefined : button);
      guide.did('clickMapExpandBtn');
    }
  }

  /** Shows the area opening, opens it on the server, and hands out what it holds. */
  async startExpand(areaId: number, isDebug = false): Promise<void> {
    const button = this.findLoakBtnById(areaId);
    if (!button?.canExpandFlag) return;
    const hadFocus = button.currFocus;
    button.canExpandFlag = false;
    this.hideShadow();
    UIManager.close(this);
    holds.joystick.take(this);
    holds.mapInput.take(this);
    this.holdsMap = true;
    try {
      await tweenMap(button);
      if (this.isDestroyed) return;
      await playExpandAni(areaId, this.layer, button.x, button.y);
      if (this.isDestroyed) return;
      // The network layer tells the player of a refusal.
      const rewards = await this.reqSrvMapExpand(areaId, isDebug).catch(() => null);
      if (this.isDestroyed) return;
      this.refreshMapItemsState();
      this.focus(!rewards && hadFocus ? button : undefined);
      if (rewards) await this.celebrate(areaId, rewards);
    } finally {
      this.releaseMap();
    }
  }

  private releaseMap(): void {
    if (!this.holdsMap) return;
    this.holdsMap = false;
    UIManager.open(this);
    holds.joystick.release(this);
    holds.mapInput.release(this);
  }

  private async celebrate(areaId: number, rewards: pb.Item[]): Promise<void> {
    const showBuildAlert = () => alert.showRewardAlert(xls.get('extensionBase').get(areaId)!.building);
    if (rewards.length === 0) return showBuildAlert();
    UntoldGoods.forget(rewards.map(({ id }) => id));
    await playRewardBoxAni();
    const callBack = { caller: this, funArr: [showBuildAlert] };
    alert.showReward(GoodsInfo.createArray(rewards), '扩建奖励', { callBack });
  }

  private createLockBtns(): void {
    const locked = xls
      .get('extensionBase')
      .getValues()
      .filter(({ areaID }) => !this.expandAreaIDArr.includes(areaID) && this._mapExpandPosJson[areaID]);
    for (const { areaID } of locked) {
      const { deco, size } = this._mapExpandPosJson[areaID];
      void loadFile(pictureOf('deco', areaID), { priority: urgencyOf(...deco, ...size) });
      this._blockItemMap.add(areaID, this.addPicture('deco', areaID));
    }
    this.handleSpecialBlock();
    for (const { areaID, btn_position } of locked) {
      const button = new MapExpandBtn(areaID).pos(btn_position.v1, btn_position.v2);
      this._expandItemMap.add(areaID, this.layer.addChild(button));
    }
  }

  private handleSpecialBlock(): void {
    const isWhole = SPECIAL.areas.every((id) => this.expandAreaIDArr.includes(id));
    if (!isWhole || !this._mapExpandPosJson[SPECIAL.name]) return;
    this.special ??= this.addPicture('deco', SPECIAL.name);
  }

  private addPicture(kind: 'deco' | 'mask', name: number | string): Image {
    return this.layer.addChild(new Image(pictureOf(kind, name)).pos(...this._mapExpandPosJson[name][kind]));
  }

  private refreshMapItemsState(): void {
    const { expandable } = this;
    for (const button of this._expandItemMap.getValues()) {
      button.canExpandFlag = expandable.includes(button.areaId);
    }
  }

  /** Marks the area of this button alone, or none. */
  private focus(chosen?: MapExpandBtn): void {
    for (const button of this._expandItemMap.getValues()) button.currFocus = button === chosen;
    this.hideShadow();
    if (!chosen) return;
    this._currShadowImg = this.addPicture('mask', chosen.areaId);
    this.layer.addChild(chosen);
  }

  private hideShadow(): void {
    this._currShadowImg?.dispose();
    this._currShadowImg = undefined;
  }

  /** Buttons keep their size on the screen. */
  private onMapScale(scale: number): void {
    for (const button of this._expandItemMap.getValues()) button.scale(1 / scale);
  }

  get expandable(): number[] {
    return expandableAreas(xls.get('extensionBase').getValues(), this.expandAreaIDArr);
  }

  /** The area that is opened when the player has not chosen one. */
  getRandomExpandId(): number | undefined {
    return this.expandable[0];
  }

  /** What opening an area would make expandable. */
  findNextCanExpandArea(areaId: number): number[] {
    const { nextArea } = xls.get('extensionBase').get(areaId)!;
    return nextArea.filter((id) => !this.expandAreaIDArr.includes(id) && !this.expandable.includes(id));
  }

  /** Opens an area on the server; gives what was in its box. */
  async reqSrvMapExpand(areaId: number, isDebug = false): Promise<pb.Item[]> {
    const request = new pb.cs_map_open_area({ mapId: this.mapId, areaId, isDebug: isDebug ? 1 : 0 });
    const { awardInfo } = await askWithRetry(request, areaId);
    this.uncover([areaId]);
    return awardInfo;
  }

  /** Opens what is not open yet: the owner may do so while the player visits. */
  uncover(areaIds: readonly number[]): void {
    const opened = areaIds.filter((id) => !this.expandAreaIDArr.includes(id));
    this.expandAreaIDArr.push(...opened);
    if (this.isDestroyed) return;
    current.map?.mapGridData?.expandAreas(opened);
    for (const areaId of opened) {
      this._expandItemMap.remove(areaId)?.dispose();
      this._blockItemMap.remove(areaId)?.dispose();
    }
    this.refreshMapItemsState();
    this.handleSpecialBlock();
  }
}
