/*
 * Places the clickable objects listed in the table mapTouchObj on the player's current map, and
 * runs the beans of rows that belong to no map. loadRes has to finish before setUp, which sorts
 * the active rows by map and subscribes to the events that drive everything else. Entering a map
 * replaces the objects, a level-up adds those still missing, and red-dot events refresh the dots.
 * All of this goes through one record of the objects on show, keyed by row ID.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { LoadScript } from '#core/res/LoadScript';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { FAMILY_MAP, HOME_MAP, MAP_TYPE } from '#rules/map';
import type { MapBean, MapBeans } from './MapBean';
import { MapInfo } from './MapInfo';
import { MapManager } from './MapManager';
import { MapTouchObject, makeBean } from './MapTouchObject';

type Row = xls.Row<'mapTouchObj'>;

const NOWHERE = 0;
const BY_LEVEL = 1;

/** Manages the fixed objects on the current map, and the beans (see `MapBean`) that run in the whole game. */
export class MapObjectTouchManager {
  private static beans: MapBeans = {};
  private static rowsByMap = new HashMap<Row[]>();
  private static globalRows: Row[] = [];
  /**
   * Must match what is on the current map: a row whose ID is in here is taken as present and is
   * not added again.
   */
  private static readonly shown = new HashMap<MapTouchObject>();
  private static readonly globalBeans = new HashMap<MapBean>();

  static async loadRes(): Promise<void> {
    const [beans] = await Promise.all([LoadScript('mapBean'), xls.load('mapTouchObj')]);
    MapObjectTouchManager.beans = beans as MapBeans;
  }

  static setUp(): void {
    const { changeMapSucc, startInitGlobalBean, checkOpenByLvUp } = MapObjectTouchManager;
    const { redPointChange, redPointChangeByNotice } = MapObjectTouchManager;
    MapObjectTouchManager.parseEventInfo();
    registerNodeFinder('mapObject', (id) => (id ? MapObjectTouchManager.shown.get(id) : undefined));
    EventManager.on(globalEvent.ENTER_MAP_SUCC, MapObjectTouchManager, changeMapSucc);
    // Subscribed with once, so the global beans start on the first map entry and later entries
    // leave them running.
    EventManager.once(globalEvent.ENTER_MAP_SUCC, MapObjectTouchManager, startInitGlobalBean);
    EventManager.on(globalEvent.USER_LEVEL_UP, MapObjectTouchManager, checkOpenByLvUp);
    EventManager.on(globalEvent.RED_POINT_CHANGED, MapObjectTouchManager, redPointChange);
    EventManager.on(globalEvent.RED_POINT_CHANGED_BY_NOTICE, MapObjectTouchManager, redPointChangeByNotice);
  }

  static parseEventInfo(): void {
    const rows = xls
      .get('mapTouchObj')
      .getValues()
      .filter((row) => row.activeState > 0);
    // Rows with a mapID of 0 or less are global. Since they are kept out of rowsByMap, looking up
    // map 0 finds nothing.
    MapObjectTouchManager.globalRows = rows.filter((row) => row.mapID <= NOWHERE);
    MapObjectTouchManager.rowsByMap = groupBy(
      rows.filter(({ mapID }) => mapID > NOWHERE),
      ({ mapID }) => mapID,
    );
  }

  /** Id of the current map in the table `mapTouchObj`, or 0 if the table has no objects for it. */
  static getCurrMapID(): number {
    // Homes and family maps count just when they are the player's own. In a friend's home this
    // method returns 0, so no objects appear there.
    if (MapInfo.isSelfHome) return HOME_MAP;
    if (MapInfo.isSelfFamily) return FAMILY_MAP;
    return MapInfo.type === MAP_TYPE.WORLD ? MapInfo.mapID : NOWHERE;
  }

  static checkShow(condition: readonly xls.pair[]): boolean {
    // Conditions of a kind other than level do not block the object, and an empty list passes.
    // With the pair (1, 20), the object is hidden at level 19 and shown at level 20.
    return condition.every(({ v1: kind, v2: level }) => kind !== BY_LEVEL || LocalInfo.userLv >= level);
  }

  static addOneMapObj(row: Row): void {
    // A row that fails here is not recorded in shown, which is why the next level-up tries it
    // again.
    if (!MapObjectTouchManager.checkShow(row.condition)) return;
    const object = new MapTouchObject(MapObjectTouchManager.beans);
    object.init(row);
    object.on(Events.CLICK, MapObjectTouchManager, MapObjectTouchManager.onMapObjTouch, [object]);
    // Needs a current map, so this may run only once one has been built.
    MapManager.mapItemsLayer!.addChild(object.pos(row.pos.x, row.pos.y));
    MapObjectTouchManager.shown.add(row.ID, object);
  }

  static changeMapSucc(): void {
    for (const object of MapObjectTouchManager.shown.getValues()) object.destroy();
    // Without this, entering a map with the same rows again would skip them as already shown,
    // although their objects are destroyed.
    MapObjectTouchManager.shown.clear();
    MapObjectTouchManager.checkOpenByLvUp();
  }

  /** Adds the objects that are missing on the current map, for example after a level-up has unlocked them. */
  static checkOpenByLvUp(): void {
    const rows = MapObjectTouchManager.rowsByMap.get(MapObjectTouchManager.getCurrMapID()) ?? [];
    for (const row of rows)
      if (!MapObjectTouchManager.shown.has(row.ID)) MapObjectTouchManager.addOneMapObj(row);
  }

  static startInitGlobalBean(): void {
    for (const { ID, moduleName } of MapObjectTouchManager.globalRows) {
      const bean = makeBean(MapObjectTouchManager.beans, moduleName);
      // A row for which no bean can be made is skipped, and the remaining ones still start.
      if (!bean) continue;
      // Kept apart from shown, so that a map change does not end these beans.
      MapObjectTouchManager.globalBeans.add(ID, bean);
      bean.start();
    }
  }

  // ---- red dots

  static redPointChange(id: number): void {
    const objects = MapObjectTouchManager.objectsWithRedDot();
    objects.findLast((object) => object.mapObjXlsInfo!.redPointID === id)?.redPointChange();
  }

  static redPointChangeByNotice(): void {
    for (const object of MapObjectTouchManager.objectsWithRedDot()) object.redPointChange();
  }

  private static objectsWithRedDot(): MapTouchObject[] {
    // Rows with a redPointID of 0 have no dot, so a change event with id 0 matches no object.
    return MapObjectTouchManager.shown.getValues().filter((object) => object.mapObjXlsInfo!.redPointID > 0);
  }

  // ---- touch

  /** Handles a click on an object. It is also sent after a drag, because the object moves with the map. */
  static onMapObjTouch(object: MapTouchObject): void {
    if (MapInfo.lastPressWasTap) object.touch();
  }
}
