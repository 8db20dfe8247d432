import { Blueprints } from '#clientCore/data/Blueprints';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { replyOrChange } from '#core/net/lostReply';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';

export type Blueprint = xls.Row<'castHouse'>;

/** The blueprints that the player has learned, and the decorations that they have crafted. */
export class Artisan {
  /**
   * The numbers of stored decorations, by id. Undefined while the player is at home, where the map has these numbers.
   */
  private stockAway?: Map<number, number>;

  async load(): Promise<void> {
    await Promise.all([Blueprints.load(), xls.load('castHouse'), MapInfo.isSelfHome || this.loadStock()]);
  }

  hasLearned({ paperId }: Blueprint): boolean {
    return Blueprints.isLearned(paperId);
  }

  stockOf({ buildingId }: Blueprint): number {
    if (this.stockAway) return this.stockAway.get(buildingId) ?? 0;
    return MapItemsInfoManager.instance.getPackageDecorationNumInById(buildingId);
  }

  /**
   * Returns the items that the next step costs: the blueprint itself to learn it, or else the materials of the
   * decoration.
   */
  needsOf(blueprint: Blueprint): { id: number; cnt: number }[] {
    if (!this.hasLearned(blueprint)) return [{ id: blueprint.paperId, cnt: 1 }];
    return blueprint.materials.map(({ v1: id, v2: cnt }) => ({ id, cnt }));
  }

  hasNeedsOf(blueprint: Blueprint): boolean {
    return this.needsOf(blueprint).every(({ id, cnt }) => ItemsInfo.getItemNum(id) >= cnt);
  }

  async learn({ paperId }: Blueprint): Promise<void> {
    const request = new pb.cs_open_product_cast({ castId: paperId });
    const isLearned = () => Blueprints.isLearned(paperId);
    await replyOrChange(net.sendAndWait(request), isLearned, () => Blueprints.load());
    Blueprints.add(paperId);
  }

  async craft(blueprint: Blueprint): Promise<void> {
    const stock = this.stockOf(blueprint);
    await net.sendAndWait(new pb.cs_cast_product_build({ castId: blueprint.paperId, num: 1 }));
    this.stockAway?.set(blueprint.buildingId, stock + 1);
  }

  private async loadStock(): Promise<void> {
    const { decs } = await net.sendAndWait(new pb.cs_get_all_builds_info());
    this.stockAway = new Map(decs.map(({ buildId, buildNum }) => [buildId, buildNum]));
  }
}
