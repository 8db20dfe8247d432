/*
 * Splits the damage records by team into two lists and fills both in the same way. The shared part
 * sets the damage, the bar and the sloping position of a row. A render function for each side then
 * looks up the id in that side's own table, for the portrait, level and icons.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import type { pb } from '#pb';
import type { EnemyHurtItemUI } from '#ui/battleResult/item/EnemyHurtItemUI';
import { BAR_WIDTH, ROW } from '#ui/battleResult/item/hurtRow';
import type { MyHurtItemUI } from '#ui/battleResult/item/MyHurtItemUI';
import { ResultInfoUI, ROWS_IN_VIEW, SLANT } from '#ui/battleResult/ResultInfoUI';
import { OWN_TEAM } from '../BattleConstant';

type OwnRow = ViewOf<typeof MyHurtItemUI>;
type EnemyRow = ViewOf<typeof EnemyHurtItemUI>;

/** The damage that every fighter of both sides has dealt. */
export class ResultInfoPanel extends viewOf(ResultInfoUI) {
  /** `monsterLevel` is 0 if the stage sets no level for its monsters. Each monster then has its own. */
  constructor(damages: readonly pb.DamageRec[], monsterLevel: number) {
    super();
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    const own = damages.filter(({ team }) => team === OWN_TEAM);
    const enemies = damages.filter(({ team }) => team !== OWN_TEAM);
    this.showSide(this.myList, own, myRender);
    this.showSide(this.enemyList, enemies, (row, id) => enemyRender(row, id, monsterLevel));
  }

  private showSide<Row extends OwnRow | EnemyRow>(
    list: List<Row>,
    damages: pb.DamageRec[],
    render: (row: Row, id: number) => void,
  ): void {
    const total = damages.reduce((sum, { data }) => sum + data, 0);
    // The rows form a slope with the top row furthest right, also while the list scrolls.
    const slant = (row: Row, index: number) => {
      // Subtracting the rows scrolled past gives the place in view: after a scroll by two rows,
      // index 2 gets the x that index 0 had before.
      row.x = (ROWS_IN_VIEW - 1 - index + list.scrollBar!.value / ROW.height) * SLANT;
    };
    list.placeHandler = slant;
    // Scrolling changes the value that the formula reads, so rows already placed have to be moved
    // again.
    list.scrollBar!.on(Events.CHANGE, this, () => {
      for (const row of list.cells) slant(row, list.indexOf(row));
    });
    this.bindList(list, {
      render(row, { roleid, data }: pb.DamageRec) {
        row.txDamage.text = data;
        row.bar.visible = data > 0;
        // The bar is a fighter's share of its own side's damage: 300 of 1200 fills a quarter of
        // BAR_WIDTH. The check avoids 0 / 0 for a side that dealt none.
        row.bar.width = total > 0 ? (data / total) * BAR_WIDTH : 0;
        render(row, roleid);
      },
    }).array = damages;
  }
}

/**
 * A fighter that RoleManager does not know gets no level, and its attribute icon comes from the
 * character table instead.
 */
function myRender(row: OwnRow, id: number): void {
  const role = RoleManager.instance.getRoleById(id);
  const character = xls.get('characterId').get(id);
  row.ico.skin = role?.isLead ? LocalInfo.headImgUrl : pathConfig.getRoleIcon(id);
  row.txLv.text = role?.lv ?? '';
  // A missing or zero quality gets the frame of quality 1.
  row.frame.skin = pathConfig.getRoleCircleBg(character?.quality || 1);
  row.imgAttrIco.skin = character ? pathConfig.getRoleAttrIco(role?.Identity ?? character.Identity) : '';
  row.imgCareer.skin = character ? pathConfig.getRoleBattleTypeIcon(character.battleType) : '';
}

function enemyRender(row: EnemyRow, id: number, level: number): void {
  const monster = xls.get('monsterBase').get(id);
  row.ico.skin = monster ? pathConfig.getMonsterIcon(monster.monAppear) : '';
  row.txLv.text = level || (monster?.monsterLv ?? '');
  row.imgAttrIco.skin = monster ? pathConfig.getRoleAttrIco(monster.Identity) : '';
}
