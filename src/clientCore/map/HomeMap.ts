import { MapExpand } from '#clientCore/mapEditor/MapExpand';
import { MapBase } from './MapBase';

/** The player's own home, with its placement grid and the areas that can be opened. */
export class HomeMap extends MapBase {
  protected readonly mainUI: 'home' | 'friendHome' = 'home';

  protected override initMapGridData(): void {
    this.makeGrid();
  }

  protected override async initMapExpandData(): Promise<void> {
    const { mapId, areaIds } = this.mapServerData.map!;
    this.mapExpend = new MapExpand(mapId, areaIds);
    await this.mapExpend.setUp();
  }
}
