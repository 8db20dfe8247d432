/*
 * Fills the end screen from the battle's end action. One panel serves several calls of setData, as
 * it is kept between openings and filled again on the return from the statistics. Buttons that
 * need no data are bound in the constructor, while the record button is bound with the data it
 * passes on.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { get1num } from '#core/util/bits';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { BattleResultPanelUI } from '#ui/battle/extraPanel/BattleResultPanelUI';
import type { BattleAction_End } from '../actions';
import { BattleControl } from '../BattleControl';
import { BattleModel } from '../BattleModel';

/** The result of the battle: victory or defeat, the stars, the fighters' experience, and the rewards. */
export class BattleResultPanel extends viewOf(BattleResultPanelUI) {
  private readonly roles = this.bindList(this.listRole, {
    render(cell, { roleId, addExp, totalExp }: pb.RoleFinishInfo) {
      // A role that the player does not own has no entry here, and its attribute icon stays empty.
      const owned = RoleManager.instance.getRoleById(roleId);
      const { lv, expPercent } = RoleInfo.parseLvInfoByExp(totalExp);
      cell.img.skin = ItemsInfo.getItemIconUrl(roleId);
      cell.imgAttr.skin = owned ? `battle/battleResult/attr${owned.Identity}.png` : '';
      cell.txtExp.text = `EXP+${addExp}`;
      cell.txtlv.text = lv;
      cell.imgPer.scaleX = expPercent;
    },
  });
  private readonly rewards = this.bindList(this.listRwd, {
    render(cell, { id, cnt }: pb.Item) {
      cell.img.skin = ItemsInfo.getItemIconUrl(id);
      cell.txt.text = `x${cnt}`;
    },
  });

  constructor(private readonly showStatistics: (end: BattleAction_End) => void) {
    super();
    this.onClick(this.btnRestart, () => BattleControl.instance.restart());
    this.onClick(this.btnExit, () => BattleControl.instance.exit());
  }

  setData(end: BattleAction_End): void {
    // The handler must pass on the end action of this call, so it cannot be bound in the
    // constructor.
    this.onClick(this.btnRecord, () => this.showStatistics(end));
    this.boxWin.visible = end.win;
    this.boxLose.visible = !end.win;
    // A count of 2 leaves the first two stars coloured and greys the third.
    for (const [i, star] of [this.imgStar_1, this.imgStar_2, this.imgStar_3].entries())
      star.gray = i >= get1num(end.star);
    // The records name fighters by index only, so the model must still hold this battle's fighters
    // when the panel is filled.
    const own = end.roleChangeList.filter(
      ({ roleIdx }) => !BattleModel.instance.getRoleByIdx(roleIdx).isEnemy,
    );
    // One column per fighter, so the row is as wide as the player's team.
    this.roles.repeatX = own.length;
    this.roles.array = own;
    if (end.win) this.rewards.array = end.reward;
  }
}
