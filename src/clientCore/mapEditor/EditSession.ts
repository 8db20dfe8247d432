import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { MapInfo } from '#clientCore/map/MapInfo';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import * as net from '#core/net/net';
import { pb } from '#pb';
import type { Cell } from '#rules/hexGrid';
import { IN_PACKAGE, ON_MAP } from '#rules/map';
import { returnToStock, takeFromStock } from './stock';
import { UnsavedChanges } from './UnsavedChanges';

const END_EDITING = 1;

/** The player's changes from opening to closing the editor. They show at once, and are sent to the server on saving. */
export class EditSession {
  private readonly records = new UnsavedChanges();
  private readonly store = MapItemsInfoManager.instance;
  /** Id of the family whose map is edited. `undefined` at home. */
  private readonly fmlId = MapInfo.isSelfFamily ? FamilyMgr.ins.familyId : undefined;

  get hasChanges(): boolean {
    return !this.records.isEmpty;
  }

  isOnServerMap({ getTime }: MapItemInfo): boolean {
    return this.store.mapSrvData.some((build) => build.getTime === getTime && build.whereIs === ON_MAP);
  }

  put(info: MapItemInfo, { row, col }: Cell, isReverse: boolean): void {
    Object.assign(info, { mapPosRow: row, mapPosCol: col, isReverse, putState: ON_MAP });
    this.records.add(info);
    this.store.changeMapItemState(info);
  }

  /** Moves an item to the package. If the item is new and was never saved, there is nothing to tell the server. */
  pack(info: MapItemInfo): void {
    if (this.isOnServerMap(info)) this.records.add(info);
    else this.records.remove(info);
    returnToStock(info);
    info.putState = IN_PACKAGE;
    this.store.changeMapItemState(info);
  }

  /** Collects the products of a workshop that is about to be packed. */
  async collectProducts({ getTime }: MapItemInfo): Promise<void> {
    await this.store.getProduction(getTime);
    this.records.resetArr.push(getTime);
  }

  /** Sends the changes. Returns the server's new layout. */
  save(): Promise<pb.Build[]> {
    const changes = this.records.parseOptInfoArr((info) => this.isOnServerMap(info));
    return this.send(changes, this.records.resetArr);
  }

  /** Saves the changes after a reconnect, unless the server's layout already contains them. */
  async saveAfterReconnect(): Promise<void> {
    net.cancleWait(this.fmlId ? pb.cs_family_map_build_opt : pb.cs_map_build_opt);
    if (!this.records.areContainedIn(await this.fetchLayout())) await this.save();
  }

  /** Returns the server's current layout. Sends no changes. */
  fetchLayout(): Promise<pb.Build[]> {
    return this.send([], []);
  }

  /** Drops the changes and shows a layout from the server. */
  showLayout(layout: readonly pb.Build[]): void {
    this.records.clear();
    this.store.refreshAllMapItems(layout);
  }

  /** Undoes the changes on the client, without a request. */
  discard(): void {
    const items = this.records.clear();
    // Undo new items first. This returns decorations to the package, which the loop below may have to put back on the
    // map.
    for (const info of items) if (info.isTemporary) this.pack(info);
    for (const info of items) {
      if (!info.buildInfo) continue;
      if (info.putState === IN_PACKAGE) takeFromStock(info);
      info.refreshItemInfo(info.buildInfo);
      this.store.changeMapItemState(info);
    }
  }

  /**
   * Tells the server that other members can edit the family map now. If the player was expelled, the server refuses,
   * but no error shows.
   */
  finish(): void {
    const { fmlId } = this;
    if (fmlId) void net.sendAndWait(new pb.cs_family_build_opt_status({ opt: END_EDITING, fmlId }), true);
  }

  private async send(changes: pb.mapItem[], reset: number[]): Promise<pb.Build[]> {
    const { fmlId } = this;
    const { builds } = await (fmlId
      ? net.sendAndWait(new pb.cs_family_map_build_opt({ fmlId, items: changes }))
      : net.sendAndWait(new pb.cs_map_build_opt({ itemInfo: changes, reset })));
    return builds;
  }
}
