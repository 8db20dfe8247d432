import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { HashMap } from '#core/util/HashMap';
import type { pb } from '#pb';
import { IN_PACKAGE, ITEM_OPT, ON_MAP } from '#rules/map';

/** The items that the player has changed but not saved yet. Each item's own record contains its new state. */
export class UnsavedChanges {
  /** Keys (`getTime`) of the workshops whose products were collected before the player moved them to the package. */
  readonly resetArr: number[] = [];
  /** The items by `getTime`, in the order of their first change. */
  private readonly _optHash = new HashMap<MapItemInfo>();

  get isEmpty(): boolean {
    return this._optHash.length === 0;
  }

  add(info: MapItemInfo): void {
    info.isUnsaved = true;
    this._optHash.add(info.getTime, info);
  }

  remove(info: MapItemInfo): void {
    info.isUnsaved = false;
    this._optHash.remove(info.getTime);
  }

  /** Removes all items, and returns them. */
  clear(): MapItemInfo[] {
    const items = this._optHash.getValues();
    for (const info of items) this.remove(info);
    this.resetArr.length = 0;
    return items;
  }

  /** Whether a layout from the server already contains all changes. */
  areContainedIn(layout: readonly pb.Build[]): boolean {
    const standing = layout.filter(({ whereIs }) => whereIs === ON_MAP);
    return this._optHash.getValues().every(({ getTime, id, putState, mapPosRow, mapPosCol }) => {
      if (putState === IN_PACKAGE) return standing.every((build) => build.getTime !== getTime);
      return standing.some(
        ({ buildId, pos }) => buildId === id && pos?.x === mapPosRow && pos.y === mapPosCol,
      );
    });
  }

  /** Returns the changes for the server. Packed items come first, so that their cells are free for the others. */
  parseOptInfoArr(isOnServerMap: (info: MapItemInfo) => boolean): pb.mapItem[] {
    const changes: pb.mapItem[] = [];
    for (const info of this._optHash.getValues()) {
      if (info.putState === IN_PACKAGE) {
        changes.unshift(info.createOptInfo(ITEM_OPT.PACK));
        continue;
      }
      const change = info.createOptInfo(isOnServerMap(info) ? ITEM_OPT.MOVE : ITEM_OPT.PLACE);
      if (info.isTemporary) change.getTime = 0;
      changes.push(change);
    }
    return changes;
  }
}
