/*
 * Lists roles, each with its description and whether the player owns it. `init` binds the list
 * once, and the list calls `showRole` for its rows.
 */
import { RoleManager } from '#clientCore/data/RoleManager';
import { followScroll } from '#core/component/followScroll';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { FairyRewardPanelUI } from '#ui/rewardDetail/panel/FairyRewardPanelUI';
import { type RewardRow, showRow } from './cells';

const ICON_SCALE = 0.6;

/** The page of roles. */
export class CharacterRewardPanel extends viewOf(FairyRewardPanelUI) {
  override init(ids: readonly number[]): void {
    followScroll(this.listFairy, this.imgProgress, this.imgBar);
    this.bindList(this.listFairy, { render: showRole }).array = ids;
  }
}

function showRole(row: RewardRow, id: number, index: number): void {
  // A role without a table row or description gets an empty intro.
  const intro = xls.get('characterId').get(id)?.roleDesc ?? '';
  // Neither `canTryOn` nor `canPreview` is passed, so `showRow` hides both buttons.
  showRow(row, id, index, { intro, owned: RoleManager.instance.getRoleById(id) !== null });
  row.mcItem.ico.scale(ICON_SCALE);
}
