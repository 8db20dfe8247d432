/*
 * Lists fairy items with what each can awaken, and offers a preview and, for some, a try-on. The
 * number of rows from `awakeningsOf` tells the kinds apart: several mean a fairy king, one means a
 * fairy that belongs to a role. The buttons only send events, which `RewardDetailModule` answers
 * with its detail panels.
 */
import * as alert from '#clientCore/alert/alert';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { followScroll } from '#core/component/followScroll';
import { EventManager } from '#core/event/EventManager';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { FairyRewardPanelUI } from '#ui/rewardDetail/panel/FairyRewardPanelUI';
import { awakeningsOf } from './awakeningsOf';
import { type RewardRow, showRow } from './cells';

/** The page of fairies. The page of fairy kings uses this class too. */
export class FairyRewardPanel extends viewOf(FairyRewardPanelUI) {
  override init(ids: readonly number[]): void {
    followScroll(this.listFairy, this.imgProgress, this.imgBar);
    this.bindList(this.listFairy, {
      render: showFairy,
      taps: {
        // The form exists here, as `showFairy` shows this button only for a fairy whose form has a
        // suit.
        btnTryCloth: (id) => EventManager.event('show_cloth_detail', [formOf(id)!.suitId, true]),
        btnPreview: (id) => EventManager.event('show_fairy_detail', id),
      },
    }).array = ids;
  }
}

/** Returns the form that a fairy king gives to a figure of the player's sex, or null for other fairies. */
function formOf(id: number): xls.Row<'godprayBase'> | null {
  const awakenings = awakeningsOf(id);
  // Relies on the order of the table rows: sex 1 takes the first awakening and sex 2 the second.
  return awakenings.length > 1 ? xls.get('godprayBase').get(awakenings[LocalInfo.sex - 1].rroleID) : null;
}

function introOf(id: number): string {
  const awakenings = awakeningsOf(id);
  if (awakenings.length > 1) return `可激活神祈 ${formOf(id)?.name ?? ''}\n激活后可购买对应套装`;
  if (awakenings.length === 1)
    return `可绽放 ${xls.get('characterId').get(awakenings[0].rroleID)?.name ?? ''}`;
  // An item without awakenings is reported on the screen, and its row is still shown with an empty
  // intro.
  alert.showFWords(`${id}花精灵对应awakeBase表里面没有觉醒数据！`);
  return '';
}

function showFairy(row: RewardRow, id: number, index: number): void {
  const owned = ItemBagManager.getItemNum(id) > 0;
  // A missing form and a `suitId` of 0 both count as nothing to try on.
  const canTryOn = Boolean(formOf(id)?.suitId);
  showRow(row, id, index, { intro: introOf(id), owned, canTryOn, canPreview: true });
}
