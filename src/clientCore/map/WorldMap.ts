/*
 * Adds pickable items to the base map. `initData` must run before `init`, which uses the items
 * that the reply set up.
 */
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { MapBase } from './MapBase';
import { MapPick } from './MapPick';
import { MapPickAnimate } from './MapPickAnimate';

/** A map that all players share. Players can pick items there. */
export class WorldMap extends MapBase {
  protected readonly mainUI = 'worldMap';
  private mapPick?: MapPick;

  override initData(reply: pb.sc_enter_map): void {
    super.initData(reply);
    this.mapPick = new MapPick();
    this.mapPick.initMapItems(reply);
  }

  override async init(): Promise<void> {
    await super.init();
    // The wait above takes time. If the map was left meanwhile, no items are loaded.
    if (!this.isLeft) this.mapPick!.startLoadItems();
  }

  override destroy(): void {
    super.destroy();
    // The map may be destroyed before `initData` has created `mapPick`.
    this.mapPick?.destroy();
  }

  protected override async preload(): Promise<void> {
    await res.load('atlas/main/worldMap.atlas');
    await xls.load('mapObject');
    await MapPickAnimate.loadBgAnimate();
  }
}
