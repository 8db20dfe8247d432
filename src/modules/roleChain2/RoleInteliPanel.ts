/*
 * Lists the hobbies of one role and masks those whose required favour it has not reached.
 */
import { RoleManager } from '#clientCore/data/RoleManager';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { InteliPanelUI } from '#ui/roleChain2/InteliPanelUI';

/** Facts about a role. More of them unlock as the role's favour rises. */
export class RoleInteliPanel extends viewOf(InteliPanelUI) {
  private roleId = 0;
  private readonly hobbies = this.bindList(this.listHobby, {
    render: (cell, { typeNum, desc }: xls.Row<'characterHobby'>) => {
      // Reaching the number exactly unlocks the row: with `typeNum` 50, favour 49 is locked and 50
      // is not.
      const isLocked = RoleManager.instance.getRoleById(this.roleId)!.faver < typeNum;
      cell.txt.text = isLocked ? '???' : desc;
      cell.imgLock.visible = isLocked;
    },
  });

  show(roleId: number): void {
    if (roleId === this.roleId) {
      this.hobbies.refresh();
      return;
    }
    // Set before the rows, because the renderer looks up the favour through this field.
    this.roleId = roleId;
    this.hobbies.array = xls
      .get('characterHobby')
      .getValues()
      .filter(({ characterId }) => characterId === roleId);
    this.hobbies.scrollTo(0);
  }
}
