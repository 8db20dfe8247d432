import { RoleManager } from '#clientCore/data/RoleManager';
import { ExtArrName } from '#clientCore/data/role/attributes';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import type { BaseModule } from '#core/base/BaseModule';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { RoleRewardPanelUI } from '#ui/collection/RoleRewardPanelUI';

/** Shows the bonuses for collected sets of characters, beside the totals of the player's own figure. */
export class CoRoleRewardPanel extends viewOf(RoleRewardPanelUI) {
  override sideClose = true;
  private readonly bonuses = this.bindList(this.list, {
    render(cell, { attr, value }: pb.ExtAttr) {
      cell.imgIcon.skin = pathConfig.getRoleSmallAttrIco(attr);
      cell.txtName.text = ExtArrName[attr];
      cell.txtValue.text = RoleManager.instance.getSelfInfo().getAttrInfo(attr).total;
      cell.txtAdd.text = `+${value}`;
    },
  });

  /** Opens the panel over the page. It closes with the page. */
  show(page: BaseModule, bonuses: pb.ExtAttr[]): void {
    this.bonuses.array = bonuses;
    DialogMgr.ins.openOver(page, this);
  }

  override addEventListeners(): void {
    for (const button of [this.btnClose, this.btnSure]) this.onClick(button, () => DialogMgr.ins.close(this));
  }
}
