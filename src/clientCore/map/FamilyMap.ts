/*
 * Prepares the family map: loads its pictures and tables, takes over the buildings from the
 * server's reply and makes the grid.
 */
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { getXlsJsonPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import type { pb } from '#pb';
import { MapBase } from './MapBase';

/** The map that the members of a family build together. */
export class FamilyMap extends MapBase {
  protected readonly mainUI = 'family';

  override initData(reply: pb.sc_enter_map): void {
    super.initData(reply);
    // `FamilyMgr` needs the buildings as well, because their levels are looked up there.
    FamilyMgr.ins.initBuilds(reply.builds);
  }

  protected override async preload(): Promise<void> {
    const tables = (['family', 'familyPosition', 'familyLimit'] as const).map(getXlsJsonPath);
    await res.load(['atlas/main/family.atlas', ...tables]);
  }

  protected override initMapGridData(): void {
    this.makeGrid();
  }
}
