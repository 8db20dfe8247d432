/*
 * Drives the controls that lie over the shared maps: taps open screens, while player data, the
 * main task and picked items follow global events. `setUp` creates the view once and wires it, and
 * `open` refreshes the player's data on a later showing. The methods that draw read `_mainUI`, so
 * `setUp` has to run before them.
 */
import { flyItem } from '#clientCore/alert/flyProduct';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapManager } from '#clientCore/map/MapManager';
import type { ModuleName } from '#core/base/moduleNames';
import { onClick } from '#core/component/onClick';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { WorldMapMainUIUI } from '#ui/main/worldMap/WorldMapMainUIUI';
import { MainInterface } from './MainInterface';
import { showMainTask } from './mainTask';

const WorldMapView = viewOf(WorldMapMainUIUI);
type WorldMapView = ViewOf<typeof WorldMapMainUIUI>;

type Screen = [name: ModuleName, step?: string];

/** The screen that each control opens, and the name of the action that is reported to the guide. */
const SCREENS = {
  btnPet: ['flowerPet.FlowerPetModule'],
  imgHead: ['selfInfo.SelfInfoModule'],
  btnActivity: ['activity.ActivityModule'],
  btnFriend: ['friends.FriendMainModule'],
  btnWorldMap: ['worldMap.WorldMapModule', 'clickWroldMapIcon'],
  btnWareHouse: ['backpack.BackpackModule'],
  btnTask: ['task.TaskModule', 'UITaskIconClick'],
  btnCloth: ['clothChange.ClothChangeModule', 'UIClothIconClick'],
} satisfies Partial<Record<keyof WorldMapView, Screen>>;

/** Position on the stage to which picked materials fly. On most screens, it is beyond the right edge. */
const WAREHOUSE = { x: 1520, y: 375 };
/** Position of the player's portrait on the stage. Picked items that are not materials fly there. */
const HEAD = { x: 80, y: 80 };

/** The controls over the maps that all players share. */
export class WorldMapMainUI extends MainInterface<WorldMapView> {
  override setUp(): void {
    // A second call must not wire everything again: with two sets of listeners, one picked item
    // would fly twice.
    if (this._mainUI) return;
    this._mainUI = new WorldMapView();
    this.addEvent();
    this.showUserInfo();
    showMainTask(this._mainUI);
  }

  override open(): void {
    super.open();
    this.showUserInfo();
  }

  override showUserInfo(): void {
    const { txtName, txtLevel, mcExpMask } = this._mainUI;
    const { lv, expPercent } = LocalInfo.getLvInfo();
    txtName.text = LocalInfo.userInfo.nick;
    txtLevel.text = lv;
    // Shifts the mask left by the share of experience that is still missing. With a width of 200,
    // an `expPercent` of 0.25 gives x = -150, and 1 gives 0.
    mcExpMask.x = (expPercent - 1) * mcExpMask.width;
    this.onHeadChange();
  }

  private addEvent(): void {
    const { _mainUI: view } = this;
    // `Object.entries` types its keys as plain strings, so the cast restores the names that `view`
    // can be indexed with.
    for (const [name, screen] of Object.entries(SCREENS) as [keyof typeof SCREENS, Screen][])
      onClick(view[name], this, () => this.openScreen(...screen));
    onClick(view.btnFamily, this, () => FamilyMgr.ins.openFamily());
    EventManager.on(globalEvent.TASK_STATE_CHANGE, this, () => showMainTask(view));
    EventManager.on(globalEvent.MAP_ITEM_PICK, this, this.showItemFly);
    EventManager.on(globalEvent.USER_HEAD_IMAGE_CHANGE, this, this.onHeadChange);
    EventManager.on(globalEvent.CHANGE_USER_NICK, this, this.showUserInfo);
    guide.provideTargets(view, 'worldMapMainUI');
  }

  /**
   * Reports the action as soon as the opening has been started, without waiting for it to finish.
   * Screens without a `step` report nothing.
   */
  private openScreen(name: ModuleName, step?: string): void {
    void ModuleManager.open(name);
    if (step) guide.reportAction(step);
  }

  private onHeadChange(): void {
    this._mainUI.imgHead.skin = LocalInfo.headImgUrl;
    this._mainUI.imgFrame.skin = LocalInfo.frameImgUrl;
  }

  private showItemFly({ id, cnt }: pb.Item, corner: { x: number; y: number }): void {
    // `corner` is relative to the layer of map items, but the flight starts at a stage position.
    // Without that layer there is no starting point, so nothing flies.
    const from = MapManager.mapItemsLayer?.localToGlobal(corner.x, corner.y);
    // An id with a row in the `materialBag` table counts as a material.
    if (from) flyItem(id, cnt, from, xls.get('materialBag').has(id) ? WAREHOUSE : HEAD);
  }
}
