/*
 * Compares the damage dealt within each side. Both columns of heads are built once with the panel,
 * and setData then ranks the records, splits them by side and gives each head a record or hides
 * it. A bar shows a fighter's share of its own side's damage, not of the whole battle's.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { getMonsterIcon } from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { SIDE_SIZE } from '#rules/battle';
import { BattleStatPanelUI } from '#ui/battle/extraPanel/BattleStatPanelUI';
import { StatHead_enemyUI } from '#ui/battle/render/StatHead_enemyUI';
import { StatHead_myUI } from '#ui/battle/render/StatHead_myUI';
import type { BattleAction_End } from '../actions';
import { BattleModel } from '../BattleModel';

type Head = ViewOf<typeof StatHead_myUI>;

const FIRST = { x: 247, y: 122 };
/**
 * Each head stands lower and further left than the one before: head 2 is at x 247 - 78 = 169, y
 * 122 + 224 = 346, and its counterpart among the enemies at x 773.
 */
const STEP = { x: -39, y: 112 };
const TO_ENEMIES = 604;

const fighterOf = ({ roleIdx }: pb.RoleFinishInfo) => BattleModel.instance.getRoleByIdx(roleIdx);

/** The damage that each fighter of both sides has dealt. A tap anywhere returns to the result. */
export class BattleStatPanel extends viewOf(BattleStatPanelUI) {
  /**
   * Field initialisers run right after super(), so boxHeads must exist once the base constructor
   * is done.
   */
  private readonly ownHeads = this.makeHeads(StatHead_myUI, 0);
  private readonly enemyHeads = this.makeHeads(StatHead_enemyUI, TO_ENEMIES);

  constructor(private readonly showResult: (end: BattleAction_End) => void) {
    super();
  }

  setData(end: BattleAction_End): void {
    this.onClick(this, () => this.showResult(end));
    // toSorted leaves the end action's own list in its order, which the result panel reads too.
    // Filtering keeps the ranking, so each side is sorted as well.
    const ranked = end.roleChangeList.toSorted((a, b) => b.hurtValue - a.hurtValue);
    const side = (isEnemy: boolean) => ranked.filter((record) => fighterOf(record).isEnemy === isEnemy);
    showSide(this.ownHeads, side(false));
    showSide(this.enemyHeads, side(true));
  }

  /**
   * Both views are handled as StatHead_myUI, so the enemy head needs parts with the same names.
   */
  private makeHeads(view: typeof StatHead_myUI, shift: number): Head[] {
    return Array.from({ length: SIDE_SIZE }, (_, i) => {
      const head = this.boxHeads.addChild(new (viewOf(view))());
      head.name = 'head';
      return head.pos(FIRST.x + shift + i * STEP.x, FIRST.y + i * STEP.y);
    });
  }
}

function showSide(heads: Head[], records: pb.RoleFinishInfo[]): void {
  // Damage of 300 and 100 gives a total of 400 and bars of 0.75 and 0.25.
  const total = records.reduce((sum, { hurtValue }) => sum + hurtValue, 0);
  for (const [i, head] of heads.entries()) {
    // The side may have fewer fighters than heads. Hiding the rest also clears what an earlier
    // battle showed there.
    head.visible = i < records.length;
    if (head.visible) setRender(head, records[i], total);
  }
}

function setRender(head: Head, record: pb.RoleFinishInfo, total: number): void {
  const { roleId, hurtValue, totalExp } = record;
  const { isEnemy, xlsInfo } = fighterOf(record);
  head.txtHurt.text = hurtValue;
  head.img.skin = isEnemy ? getMonsterIcon(roleId) : ItemsInfo.getItemIconUrl(roleId);
  head.imgAttr.skin = xlsInfo ? `battle/battleResult/attr${xlsInfo.Identity}.png` : '';
  // A monster's level comes from its table, a role's from its experience.
  head.txtlv.text = isEnemy
    ? (xls.get('monsterBase').get(roleId)?.monsterLv ?? '')
    : RoleInfo.parseLvInfoByExp(totalExp).lv;
  // Without this check, a side that dealt no damage would divide 0 by 0 and get NaN as a scale.
  head.imgPer.scaleX = total > 0 ? hurtValue / total : 0;
}
