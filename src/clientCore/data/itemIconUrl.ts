import * as pathConfig from '#core/res/pathConfig';
import * as xls from '#core/xls/xls';
import { kindOf } from '#rules/item';

/** Returns the path of the icon of any item. The icon of a suit depends on the player's sex. */
export function itemIconUrl(id: number, sex: number): string {
  if (xls.get('itemCloth')?.has(id)) return pathConfig.getClothIcon(id);
  const folder = xls.get('uiUrl')?.get(kindOf(id))?.iconUrl;
  if (folder) return `${folder}${id}.png`;
  if (xls.get('characterId')?.has(id)) return pathConfig.getRoleIcon(id);
  return xls.get('suits')?.has(id) ? pathConfig.getSuitIcon(id, sex) : '';
}
