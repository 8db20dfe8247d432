import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { holds } from '#clientCore/frame/holds';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { UIManager } from '#clientCore/main/UIManager';
import { current } from '#clientCore/map/current';
import { downloadPriority } from '#clientCore/map/downloadPriority';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MissedRewards } from '#clientCore/notice/MissedRewards';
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
/** Width of the flag in an area's button. The part to the right of it opens the area. */
const FLAG_WIDTH = 48;
/** Extra picture that appears when all of these areas are open. */
const SPECIAL = { name: 'sp_1', areas: [101, 102, 103] };

type Pair = [number, number];
/**
 * Positions of the pictures of each area: `deco` covers a closed area, and `mask` highlights the selected one. `size`
 * is the size of the `deco` picture.
 */
type Places = Record<string, Record<'deco' | 'mask' | 'size', Pair>>;

const pictureOf = (kind: 'deco' | 'mask', name: number | string) => `res/map/expandUI/${kind}/${name}.png`;

/** The areas of a home. Players open them one by one to get more room for their items. */
export class MapExpand {
  /** Pictures that cover the closed areas, by area id. */
  private readonly _blockItemMap = new HashMap<Image>();
  private readonly _expandItemMap = new HashMap<MapExpandBtn>();
  private _mapExpandPosJson: Places = {};
  private _currShadowImg?: Image;
  private special?: Image;
  private layer!: Sprite;
  private holdsMap = false;
  private isDestroyed = false;

  /**
   * `expandAreaIDArr` contains the open areas. It is the list in the server's reply, and is extended when more areas
   * open.
   */
  constructor(
    private readonly mapId: number,
    readonly expandAreaIDArr: number[],
  ) {}

  /** Unlocks the open areas on the placement grid. Covers the others with a picture and adds a button to each. */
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
    registerNodeFinder('area', (areaId) => this.findLoakBtnById(Number(areaId)));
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

  /** Handles a tap on the button of an area. `point` is a position on the stage. */
  expandArea(areaId: number, point: { x: number; y: number }): void {
    const button = this.findLoakBtnById(areaId);
    if (!button || !this.expandable.includes(areaId)) {
      alert.showFWords('当前位置还不能扩建，去其他位置看看吧');
      return;
    }
    const { x } = button.globalToLocal(point.x, point.y);
    if (x > FLAG_WIDTH && button.currFocus) {
      guide.reportAction('clickRealExpandBtn');
      button.imgFlg.disabled = false;
      void ModuleManager.open('mapExpand.MapExpandModule', areaId);
    } else if (x < FLAG_WIDTH && !button.imgFlg.disabled) {
      this.focus(button.currFocus ? undefined : button);
      guide.reportAction('clickMapExpandBtn');
    }
  }

  /** Plays an animation, opens the area on the server, and then shows the rewards. */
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
      // If the server refuses, the network layer shows the reason to the player.
      const rewards = await this.reqSrvMapExpand(areaId, isDebug).catch(() => null);
      if (this.isDestroyed) return;
      this.refreshMapItemsState();
      this.focus(!rewards && hadFocus ? button : undefined);
      if (rewards) await this.showRewards(areaId, rewards);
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

  private async showRewards(areaId: number, rewards: pb.Item[]): Promise<void> {
    const showBuildAlert = () => alert.showRewardAlert(xls.get('extensionBase').get(areaId)!.building);
    if (rewards.length === 0) return showBuildAlert();
    MissedRewards.markShown(rewards.map(({ id }) => id));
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
      void loadFile(pictureOf('deco', areaID), { priority: downloadPriority(...deco, ...size) });
      this._blockItemMap.add(areaID, this.addPicture('deco', areaID));
    }
    this.handleSpecialBlock();
    for (const { areaID, btn_position } of locked) {
      const button = new MapExpandBtn(areaID).pos(btn_position.v1, btn_position.v2);
      this._expandItemMap.add(areaID, this.layer.addChild(button));
    }
  }

  private handleSpecialBlock(): void {
    const areAllOpen = SPECIAL.areas.every((id) => this.expandAreaIDArr.includes(id));
    if (!areAllOpen || !this._mapExpandPosJson[SPECIAL.name]) return;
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

  /** Highlights only the area of the button `chosen`. Without a button, highlights no area. */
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

  /** Scales the buttons against the map's zoom, so that they keep their size on the screen. */
  private onMapScale(scale: number): void {
    for (const button of this._expandItemMap.getValues()) button.scale(1 / scale);
  }

  get expandable(): number[] {
    return expandableAreas(xls.get('extensionBase').getValues(), this.expandAreaIDArr);
  }

  /** Returns the area to open if the player has not chosen one. */
  getRandomExpandId(): number | undefined {
    return this.expandable[0];
  }

  /** Returns the areas that become available when the area `areaId` is opened. */
  findNextCanExpandArea(areaId: number): number[] {
    const { nextArea } = xls.get('extensionBase').get(areaId)!;
    return nextArea.filter((id) => !this.expandAreaIDArr.includes(id) && !this.expandable.includes(id));
  }

  /** Opens an area on the server. Returns the items from its reward box. */
  async reqSrvMapExpand(areaId: number, isDebug = false): Promise<pb.Item[]> {
    const request = new pb.cs_map_open_area({ mapId: this.mapId, areaId, isDebug: isDebug ? 1 : 0 });
    const { awardInfo } = await askWithRetry(request, areaId);
    this.openAreas([areaId]);
    return awardInfo;
  }

  /** Shows areas as open. Also called during a visit, if the owner of the home has opened areas meanwhile. */
  openAreas(areaIds: readonly number[]): void {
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
