import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { HashMap } from '#core/util/HashMap';
import { pb } from '#pb';
import type { Cell } from '#rules/hexGrid';
import { ITEM_OPT } from '#rules/map';

/** What the player has changed on a map and not saved yet. */
export class MapEditorManager {
  private static readonly instance = new MapEditorManager();
  /** An item is being dragged. */
  isDraging = false;
  /** The last change of each item, in the order in which the items were first changed. */
  private readonly _optHash = new HashMap<pb.mapItem>();

  static getInstance(): MapEditorManager {
    return MapEditorManager.instance;
  }

  setUp(): void {
    this._optHash.clear();
  }

  showUI(_tab: number, _whereFrom: string): void {
    void ModuleManager.open('mapEditor');
  }

  showOperateMapItem(_item: MapItemInfo, _cell: Cell, _isNew: boolean): void {}

  startDragOperateMapItem(): void {}

  checkHaveOperateTarget(): boolean {
    return false;
  }

  mapItemChangePos(_x: number, _y: number): void {}

  get hasChanges(): boolean {
    return this._optHash.length > 0;
  }

  recordOpt(change: pb.mapItem): void {
    this._optHash.add(change.getTime, change);
  }

  removeOpt(getTime: number): void {
    this._optHash.remove(getTime);
  }

  /** The changes as the server takes them: packed items first, so that their cells are free for the others. */
  parseOptInfoArr(isOnServerMap: (getTime: number) => boolean): pb.mapItem[] {
    const changes = this._optHash.getValues();
    const packed = changes.filter(({ opt }) => opt === ITEM_OPT.PACK).reverse();
    const placed = changes.filter(({ opt }) => opt !== ITEM_OPT.PACK);
    return [...packed, ...placed].map((change) => {
      const { getTime, opt } = change;
      return new pb.mapItem({
        ...change,
        getTime: getTime < MapItemInfo.MAX_UNIQUE_GET_TIME ? 0 : getTime,
        opt: opt === ITEM_OPT.PLACE && isOnServerMap(getTime) ? ITEM_OPT.MOVE : opt,
      });
    });
  }
}
