import * as alert from '#clientCore/alert/alert';
import { ALREADY_THERE } from '#clientCore/alert/ToolTip';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { UserPickManager } from '#clientCore/map/UserPickManager';
import { FAMILY_MAP, HOME_MAP } from '#rules/map';

/**
 * Takes the player to the map that a module needs. Returns whether the caller should then open the module. This is
 * false for modules of the family, because players open those on the family's map themselves.
 */
export async function goToRequiredMap(reqMap: number): Promise<boolean> {
  if (reqMap === FAMILY_MAP) {
    if (MapInfo.isSelfFamily) alert.showFWords(ALREADY_THERE);
    else await FamilyMgr.ins.openFamily();
    return false;
  }
  if (reqMap !== HOME_MAP || MapInfo.isSelfHome) return true;
  if (MapManager.isPickingMapItem) UserPickManager.ins.stopPick();
  return MapManager.enterHome(LocalInfo.uid);
}
