import { current } from '#clientCore/map/current';
import * as net from '#core/net/net';
import * as res from '#core/res/res';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { Image } from '#engine/Image';
import { pb } from '#pb';
import { expandableAreas } from '#rules/expansion';

declare module '#core/xls/xls' {
  interface Tables {
    extensionBase: {
      areaID: number;
      nextArea: number[];
      isItial: number;
      /** The decoration that comes with the area, 0 for none. */
      building: number;
      position: xls.pair;
      btn_position: xls.pair;
    };
    extensionConsume: {
      Count: number;
      /** The tasks that this expansion needs. */
      Currency: number[];
    };
  }
}

const LAYOUT = 'res/map/expandUI/mapExpand.json';

/** The areas of a home: those that are open and those that can be opened next. */
export class MapExpand {
  /** What covers each area that is not opened yet. */
  private readonly _blockItemMap = new HashMap<Image>();
  private isDestroyed = false;

  /** The opened areas are the list of the entered map, which grows with them. */
  constructor(
    private readonly mapId: number,
    readonly expandAreaIDArr: number[],
  ) {}

  /** Opens the areas on the placement grid, and grows weeds over the others. */
  async setUp(): Promise<void> {
    const { mapGridData, mapExpandLayer } = current.map!;
    mapGridData!.expandAreas(this.expandAreaIDArr);
    await res.load(LAYOUT);
    const places: Record<string, { deco: [number, number] }> | null = res.get(LAYOUT);
    if (this.isDestroyed || !places) return;
    for (const { areaID } of xls.get('extensionBase').getValues()) {
      if (this.expandAreaIDArr.includes(areaID) || !places[areaID]) continue;
      const weeds = new Image(`res/map/expandUI/deco/${areaID}.png`);
      this._blockItemMap.add(areaID, mapExpandLayer.addChild(weeds.pos(...places[areaID].deco)));
    }
  }

  destroy(): void {
    this.isDestroyed = true;
    for (const weeds of this._blockItemMap.getValues()) weeds.dispose();
    this._blockItemMap.clear();
  }

  get expandable(): number[] {
    return expandableAreas(xls.get('extensionBase').getValues(), this.expandAreaIDArr);
  }

  /** The area that is opened when the player has not chosen one. */
  getRandomExpandId(): number | undefined {
    return this.expandable[0];
  }

  /** What opening an area would make expandable. */
  findNextCanExpandArea(areaId: number): number[] {
    const { nextArea } = xls.get('extensionBase').get(areaId)!;
    return nextArea.filter((id) => !this.expandAreaIDArr.includes(id) && !this.expandable.includes(id));
  }

  /** Opens an area on the server; gives what was in its box. */
  async reqSrvMapExpand(areaId: number, isDebug = false): Promise<pb.Item[]> {
    const request = new pb.cs_map_open_area({ mapId: this.mapId, areaId, isDebug: isDebug ? 1 : 0 });
    const { awardInfo } = await net.sendAndWait(request);
    this.expandAreaIDArr.push(areaId);
    current.map?.mapGridData?.expandAreas([areaId]);
    this._blockItemMap.remove(areaId)?.dispose();
    return awardInfo;
  }
}
