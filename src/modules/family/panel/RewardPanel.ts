/*
 * Lists the buildings that the family tree unlocks and marks which ones are already reached. The
 * rows come from the familyLimit table, and each looks up its name and type in manageBuildingId.
 * Only the tree level changes while the panel is open, so a building update just redraws the rows.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { followScroll } from '#core/component/followScroll';
import { globalEvent } from '#core/event/globalEvent';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { RewardPanelUI } from '#ui/family/panel/RewardPanelUI';

/** The decorations that the family gets when its tree reaches certain levels. */
export class RewardPanel extends viewOf(RewardPanelUI) {
  private readonly rewards = this.bindList(this.list, {
    render: (cell, { level, building }: xls.Row<'familyLimit'>) => {
      const { name, mapArea } = xls.get('manageBuildingId').get(building)!;
      cell.imgIco.skin = ItemsInfo.getItemIconUrl(building);
      cell.txName.text = name;
      cell.imgType.skin = pathConfig.getBuildType(mapArea);
      // The level itself counts as reached: at tree level 5, the row for 5 is owned and the row
      // for 6 shows the lock.
      cell.imgHas.visible = level <= FamilyMgr.ins.treeLv;
      cell.boxLock.visible = !cell.imgHas.visible;
      cell.txLock.text = `生命之树${level}级可解锁`;
    },
  });

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onEvent(globalEvent.UPDATE_FAMILY_BUILD, () => this.list.refresh());
  }

  override initOver(): void {
    followScroll(this.list, this.imgTrack, this.imgBar);
    // Levels whose building is 0 have nothing to show and are left out.
    this.rewards.array = xls
      .get('familyLimit')
      .getValues()
      .filter(({ building }) => building !== 0);
  }
}
