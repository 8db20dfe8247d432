/*
 * Fills the reward views that the pages share. `showCell` serves the grids of clothes and other
 * items, with just a name and an owned mark. `showRow` serves the lists of roles and fairies,
 * which pass what differs between them as a `RowLook`.
 */
import { showItem } from '#clientCore/alert/itemViews';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import type { ViewOf } from '#core/view/viewOf';
import type { FairyRewardUI } from '#ui/rewardDetail/render/FairyRewardUI';
import type { OneRewardUI } from '#ui/rewardDetail/render/OneRewardUI';

export type RewardRow = ViewOf<typeof FairyRewardUI>;

export function showCell(cell: ViewOf<typeof OneRewardUI>, id: number, owned: boolean): void {
  showItem(cell.mcItem, id, undefined, { tip: false });
  cell.txtName.text = ItemsInfo.getItemName(id);
  cell.imgGet.visible = owned;
}

interface RowLook {
  intro: string;
  owned: boolean;
  /**
   * A page that leaves out this flag or the next gets the button hidden, not left as it was.
   */
  canTryOn?: boolean;
  canPreview?: boolean;
}

/** Fills a row. Sets every part, as the list may have used the row for another reward before. */
export function showRow(row: RewardRow, id: number, index: number, look: RowLook): void {
  const odds = GlobalConfig.isIosTest ? `\n抽取概率0.0${index + 2}%` : '';
  showItem(row.mcItem, id, undefined, { tip: false });
  row.txtName.text = ItemsInfo.getItemName(id);
  row.txtIntro.text = look.intro + odds;
  row.mcGetState.visible = look.owned;
  row.btnTryCloth.visible = look.canTryOn ?? false;
  row.btnPreview.visible = look.canPreview ?? false;
}
