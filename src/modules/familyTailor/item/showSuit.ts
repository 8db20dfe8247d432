/*
 * Draws one suit's cell from the shop's lock, the number of owned pieces and the caller's choice
 * to reveal it. Lock and outline are independent: a suit can be revealed and still locked, and
 * then shows its name and colours together with the lock.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as pathConfig from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { contrast } from '#engine/filters';
import { BAR_WIDTH, type TailorItemUI } from '#ui/familyTailor/item/TailorItemUI';
import { isOwned, type Shop, type Suit, upright } from '../shops';

const SILHOUETTE = [contrast(-100)];

/** Fills the cell of a suit. A suit that is not revealed shows only its outline. */
export function showSuit(
  cell: ViewOf<typeof TailorItemUI>,
  shop: Shop,
  suit: Suit,
  isRevealed: boolean,
): void {
  // The first piece stands for the whole suit and supplies its name and picture.
  const [{ clothId, name }] = suit;
  const lock = shop.lockOf(suit);
  const owned = suit.filter(isOwned).length;
  cell.ico.skin = pathConfig.getSuitImg(xls.get('itemCloth').get(clothId)!.suitId, LocalInfo.sex);
  cell.ico.filters = isRevealed ? null : SILHOUETTE;
  cell.txName.text = upright(isRevealed ? name : '？？？');
  cell.imgLock.visible = cell.txLock.visible = lock !== undefined;
  cell.txLock.text = lock?.text ?? '';
  cell.txCloth.visible = lock?.lacksSuit === true;
  // Progress and stamp exclude each other: 3 of 5 pieces show a bar at 3/5 of `BAR_WIDTH`, 5 of 5
  // the stamp.
  cell.boxProess.visible = !lock && owned < suit.length;
  cell.txProgress.text = `${owned}/${suit.length}`;
  cell.imgBar.visible = owned > 0;
  cell.imgBar.width = (BAR_WIDTH * owned) / suit.length;
  cell.imgSuc.skin = shop.stamp;
  cell.imgSuc.visible = !lock && owned === suit.length;
  cell.imgRed.visible = !lock && suit.some(shop.checkCanMake);
}
