/*
 * Shows the base buildings as cards and, below them, the texts and buttons for the selected one.
 * FamilyMgr holds the buildings; the panel reads them again on each refresh and keeps only the
 * selected index. Events about buildings reload the cards, while changes of post, bag or family
 * data only redo the details through showSelected. Donating and the rewards open in panels of
 * their own.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import { pendingSettled } from '#core/net/pendingWork';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { BaseBuild, FamilyAuthority } from '#rules/family';
import { BuildPanelUI } from '#ui/family/panel/BuildPanelUI';
import { FamilyConstant } from '../FamilyConstant';
import { FamilySCommand } from '../FamilySCommand';
import { showBuild, stateOf } from '../item/showBuild';
import { DonatePanel } from './DonatePanel';
import { RewardPanel } from './RewardPanel';

const family = FamilyMgr.ins;

/** The four base buildings, and the actions for the selected one. */
export class BuildPanel extends viewOf(BuildPanelUI) {
  private readonly cards = this.bindList(this.list, {
    render: (cell, build: pb.Build, index) => {
      showBuild(cell, build);
      cell.imgSel.visible = index === this.list.selectedIndex;
    },
  });

  override addEventListeners(): void {
    this.list.selectHandler = () => this.showSelected();
    this.onClick(this.btnDonate, this.openDonations);
    this.onClick(this.btnUnlock, this.unlockBuild);
    this.onClick(this.btnLook, () => DialogMgr.ins.openOver(this, new RewardPanel()));
    this.onEvent(FamilyConstant.DONATE_COMPLETE, this.refreshBuilds);
    this.onEvent(globalEvent.UPDATE_FAMILY_BUILD, this.refreshBuilds);
    this.onEvent(globalEvent.SYN_POST_CHANAGE, this.showSelected);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.showSelected);
    this.onEvent('family_renewed', this.showSelected);
    this.onStale(() => family.refreshInfo());
  }

  override initOver(): void {
    // The cards must be there before a row is selected, because showSelected looks up the building
    // at the selected index.
    this.cards.array = family.baseBuilds;
    this.list.selectedIndex = 0;
    this.showSelected();
  }

  private get selected(): pb.Build {
    // Read from FamilyMgr each time, so that the details never come from an older building object.
    // The index must point to a row.
    return family.baseBuilds[this.list.selectedIndex];
  }

  private refreshBuilds(): void {
    this.cards.array = family.baseBuilds;
    this.showSelected();
  }

  private async openDonations(): Promise<void> {
    // Taken before the wait, so that selecting another card meanwhile does not change which
    // building the donation goes to.
    const { buildId } = this.selected;
    // Until the reply to the last donation, it does not count, and the player might give it again.
    await this.wait(pendingSettled());
    DialogMgr.ins.openOver(this, new DonatePanel(buildId));
  }

  private showSelected(): void {
    const { building, present, isOpen } = stateOf(this.selected);
    this.txDesc1.text = building.captions;
    // Without a present level entry the text says that the highest level has been reached.
    this.txDesc.text = present?.desc ?? '当前等级已达上限';
    this.btnDonate.visible = isOpen;
    this.btnDonate.disabled = !family.checkDonate();
    this.btnUnlock.visible = !isOpen;
    setActionKey(this.btnUnlock, building.buildingId);
    this.btnUnlock.disabled = !family.checkLimit(family.svrMsg?.post ?? 0, FamilyAuthority.UNLOCK);

    // Only the tree has a next reward. At tree level 4 this reads row 5; past the last row it
    // finds nothing, and the reward box is hidden.
    const next =
      building.buildingId === BaseBuild.TREE ? xls.get('familyLimit').get(family.treeLv + 1) : null;
    this.boxReward.visible = Boolean(next);
    if (!next) return;
    this.txLimit.text = `${next.level}级解锁`;
    this.rewardIco.skin = ItemsInfo.getItemIconUrl(next.building);
  }

  private async unlockBuild(): Promise<void> {
    await this.wait(FamilySCommand.ins.unlockBuild(this.selected.buildId));
    this.refreshBuilds();
  }
}
