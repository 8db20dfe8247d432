import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { KIND, kindOf } from '#rules/item';
import { isRareFlower } from '#rules/shop';
import type { GoodsInfo } from './GoodsInfo';
import { ItemBagManager } from './ItemBagManager';
import { itemIconUrl } from './itemIconUrl';
import { LocalInfo } from './LocalInfo';
import { MaterialBagManager } from './MaterialBagManager';

type Listed = xls.Row<'materialBag'> | xls.Row<'itemBag'>;

const ROLE_QUALITY = 3;
const BEST_QUALITY = 5;

/** Finds the count, name, description, quality and picture of any item, no matter of which kind. */
export class ItemsInfo {
  /** The rows of the tables `itemBag` and `materialBag`. */
  private static readonly listed = new HashMap<Listed>();

  /** Call this when the tables `materialBag`, `itemBag` and `uiUrl` have loaded. */
  static setUp(): void {
    const rows = [...xls.get('itemBag').getValues(), ...xls.get('materialBag').getValues()];
    for (const row of rows) ItemsInfo.listed.add(row.itemId, row);
  }

  // ---- counts

  static getItemNum(id: number): number {
    if (xls.get('materialBag')?.has(id)) return MaterialBagManager.getItemNum(id);
    if (xls.get('itemBag')?.has(id)) return ItemBagManager.getItemNum(id);
    return LocalInfo.checkHaveCloth(id) ? 1 : 0;
  }

  /** Whether the player has all these items. Only items in the tables `itemBag` and `materialBag` are checked. */
  static checkItemsEnough(goods: readonly GoodsInfo[]): boolean {
    return goods.every(
      ({ itemID, itemNum }) => !ItemsInfo.listed.has(itemID) || ItemsInfo.getItemNum(itemID) >= itemNum,
    );
  }

  /**
   * Returns how many of the needed items the player lacks. For an item that is in neither of these tables, returns the
   * full number, `itemNum`.
   */
  static getItemLackNum({ itemID, itemNum }: Pick<GoodsInfo, 'itemID' | 'itemNum'>): number {
    return ItemsInfo.listed.has(itemID) ? Math.max(0, itemNum - ItemsInfo.getItemNum(itemID)) : itemNum;
  }

  // ---- texts

  static getItemInfo(id: number): Listed | { itemId: number; name: string } | null {
    const piece = clothes(id);
    return ItemsInfo.listed.get(id) ?? (piece && { itemId: id, name: piece.name });
  }

  static getItemName(id: number): string {
    const info =
      ItemsInfo.getItemInfo(id) ?? xls.get('characterId')?.get(id) ?? xls.get('manageBuildingId')?.get(id);
    if (info) return info.name;
    const suit = xls.get('suits')?.get(id);
    return suit ? `${suit.name}套装` : '';
  }

  static getItemCaptions(id: number): string {
    const info = ItemsInfo.listed.get(id) ?? clothes(id) ?? xls.get('manageBuildingId')?.get(id);
    return info?.captions ?? '';
  }

  /** Returns the description of a piece of clothing or an item of the item bag. */
  static getItemDesc(id: number): string {
    return (clothes(id) ?? xls.get('itemBag')?.get(id))?.captions ?? '';
  }

  // ---- quality and pictures

  /** Returns 1 to 5 for clothes and items of the item bag, and 0 for all others. */
  static getItemQuality(id: number): number {
    return (clothes(id) ?? xls.get('itemBag')?.get(id))?.quality ?? 0;
  }

  static getItemIconBg(id: number): string {
    const other = kindOf(id) === KIND.ROLE ? ROLE_QUALITY : 1;
    const quality = (clothes(id) ?? ItemsInfo.listed.get(id) ?? xls.get('suits')?.get(id))?.quality ?? other;
    return `commonRes/iconType_${Math.min(Math.max(quality, 1), BEST_QUALITY)}.png`;
  }

  static getItemIconUrl(id: number): string {
    return itemIconUrl(id, LocalInfo.sex);
  }

  /** Returns the path of the item's large picture. */
  static getItemUIUrl(id: number): string {
    const folder = xls.get('uiUrl')?.get(kindOf(id))?.uiUrl;
    return folder ? `${folder}${id}.png` : '';
  }

  /** Whether the item is a material of a rare flower, which sells at a higher price. */
  static isSpecial(id: number): boolean {
    return isRareFlower(id) && Boolean(xls.get('materialBag')?.has(id));
  }
}

const clothes = (id: number) => xls.get('itemCloth')?.get(id) ?? null;
