import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { MapInfo } from '#clientCore/map/MapInfo';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import * as net from '#core/net/net';
import { pb } from '#pb';
import type { Cell } from '#rules/hexGrid';
import { IN_PACKAGE, ON_MAP } from '#rules/map';
import { EditRecords } from './EditRecords';
import { returnToStock, takeFromStock } from './stock';

const END_ARRANGING = 1;

/** One opening of the editor: it changes the map and the package lists as shown, and brings the server in line. */
export class EditSession {
  private readonly records = new EditRecords();
  private readonly store = MapItemsInfoManager.instance;
  /** The family whose map it is; none at home. */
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

  /** What never reached the server's map leaves no record. */
  pack(info: MapItemInfo): void {
    if (this.isOnServerMap(info)) this.records.add(info);
    else this.records.remove(info);
    returnToStock(info);
    info.putState = IN_PACKAGE;
    this.store.changeMapItemState(info);
  }

  /** Collects the goods of a workshop that is about to be packed. */
  async empty({ getTime }: MapItemInfo): Promise<void> {
    await this.store.getProduction(getTime);
    this.records.resetArr.push(getTime);
  }

  /** Gives the server's layout after the changes. */
  save(): Promise<pb.Build[]> {
    const changes = this.records.parseOptInfoArr((info) => this.isOnServerMap(info));
    return this.send(changes, this.records.resetArr);
  }

  /** Saves over a new connection what the old one has not, or nobody knows whether it has. */
  async saveAgain(): Promise<void> {
    net.cancleWait(this.fmlId ? pb.cs_family_map_build_opt : pb.cs_map_build_opt);
    if (!this.records.areIn(await this.fetchLayout())) await this.save();
  }

  /** Gives the server's layout as it is. */
  fetchLayout(): Promise<pb.Build[]> {
    return this.send([], []);
  }

  /** Shows a layout of the server's in place of the changes. */
  adopt(layout: readonly pb.Build[]): void {
    this.records.clear();
    this.store.refreshAllMapItems(layout);
  }

  /** Takes back the changes as far as the client knows, without asking the server. */
  discard(): void {
    const items = this.records.clear();
    // New items go first: they may have been taken from what was packed.
    for (const info of items) if (info.isTemporary) this.pack(info);
    for (const info of items) {
      if (!info.buildInfo) continue;
      if (info.putState === IN_PACKAGE) takeFromStock(info);
      info.refreshItemInfo(info.buildInfo);
      this.store.changeMapItemState(info);
    }
  }

  /** Lets the other members of the family arrange its map. For one who was expelled the server has done so. */
  end(): void {
    const { fmlId } = this;
    if (fmlId) void net.sendAndWait(new pb.cs_family_build_opt_status({ opt: END_ARRANGING, fmlId }), true);
  }

  private async send(changes: pb.mapItem[], reset: number[]): Promise<pb.Build[]> {
    const { fmlId } = this;
    const { builds } = await (fmlId
      ? net.sendAndWait(new pb.cs_family_map_build_opt({ fmlId, items: changes }))
      : net.sendAndWait(new pb.cs_map_build_opt({ itemInfo: changes, reset })));
    return builds;
  }
}
