/*
 * Shows which world maps the player's level opens, and travels to the one that is tapped. The map
 * table and the views are joined by id through names such as `map_11` and `lock_11`. Locks are set
 * after the preloads and again when the player's level rises.
 */
import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import { HOME_ENTRY, MAP_TYPE } from '#rules/map';
import { worldMapModuleUI } from '#ui/worldMap/worldMapModuleUI';

/** Maps that require this level or more are not finished yet. */
const NOT_YET = 999;

/** Leads to the world's maps, and home. */
export class WorldMapModule extends viewOf(worldMapModuleUI) {
  override onPreloadOver(): void {
    this.initLockState();
  }

  override addEventListeners(): void {
    for (const place of this.mapCon.children) this.onDeliberateClick(place, () => this.changeMap(place));
    this.onClick(this.btnClose, this.destroy);
    this.onEvent(globalEvent.USER_LEVEL_UP, this.initLockState);
    guide.provideTargets(this, 'worldMapModule', (objectName) => (objectName ? undefined : null));
  }

  override popupOver(): void {
    guide.reportState('worldMapModuleOpen');
  }

  private initLockState(): void {
    for (const { id, mapType, mapLevel } of xls.get('map').getValues()) {
      if (mapType !== MAP_TYPE.WORLD) continue;
      const isOpen = LocalInfo.userLv >= mapLevel;
      // The cast borrows the type of one lock for all of them. Each world map in the table needs
      // its own `lock_` and `map_` view, or this loop throws.
      const lock = this[`lock_${id}` as 'lock_11'];
      lock.visible = !isOpen;
      // A map for level 15 shows `15级 开启`, and one for 999 says to look forward to it.
      lock.txtLockInfo.text = mapLevel >= NOT_YET ? '敬请期待' : `${mapLevel}级 开启`;
      this[`map_${id}` as 'map_11'].disabled = !isOpen;
    }
  }

  private changeMap({ name }: Sprite): void {
    // The id is the part after the underscore, so `map_11` gives 11.
    const id = Number(name.split('_')[1]);
    // The screen closes in every case, even if the player is already there and only gets a
    // message.
    this.destroy();
    // Home is tested first, as it is entered by the player's uid and not by a map id.
    if (id === HOME_ENTRY) this.goHome();
    else if (MapInfo.checkIsInWorldMap(id)) alert.showFWords('已经在这个地图中了！');
    else void MapManager.enterWorldMap(id);
    guide.reportAction('clickMapOrHomeIcon');
  }

  private goHome(): void {
    if (MapInfo.isSelfHome) alert.showFWords('已经在自己家园中！');
    else void MapManager.enterHome(LocalInfo.uid);
  }
}
