import { MapManager } from './MapManager';

/** The pick that the player is at. */
export class UserPickManager {
  static readonly ins = new UserPickManager();

  stopPick(): void {
    MapManager.isPickingMapItem = false;
  }
}
