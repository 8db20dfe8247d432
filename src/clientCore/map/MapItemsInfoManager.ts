import type { pb } from '#pb';

/** The items of the current map. */
export class MapItemsInfoManager {
  static readonly instance = new MapItemsInfoManager();

  initMapItemsInfo(_entry: pb.sc_enter_map): void {}

  clearData(): void {}
}
