/*
 * Shows the outcome of a sweep: a list cell for each run, and the level bar as it stands once the
 * runs' experience is added. A caller passes the runs and the earlier experience to `show`, which
 * draws the level and fills the list; the list then draws its cells through `onListRender`.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { EXPERIENCE } from '#rules/item';
import { SweepInfoPanelUI } from '#ui/fightInfo/panel/SweepInfoPanelUI';
import type { SweepRwdRenderUI } from '#ui/fightInfo/render/SweepRwdRenderUI';

/**
 * Experience comes as an ordinary item among the awards, so it is picked out by id. No runs give
 * 0.
 */
const expOf = (runs: pb.challengeAward[]) =>
  runs
    .flatMap(({ awardInfo }) => awardInfo)
    .reduce((sum, { itemId, itemCnt }) => sum + (itemId === EXPERIENCE ? itemCnt : 0), 0);

/** The rewards of each run of a sweep, and the player's level after them. */
export class SweepRewardPanel extends viewOf(SweepInfoPanelUI) {
  override sideClose = true;
  override isResult = true;
  private readonly runs = this.bindList(this.list, { render: this.onListRender });

  show(runs: pb.challengeAward[], expBefore: number): void {
    const { lv, currExp, nextLvNeed, expPercent } = LocalInfo.parseLvInfoByExp(expBefore + expOf(runs));
    this.txtLv.text = `Lv.${lv}`;
    this.txtExp.text = `${currExp}/${currExp + nextLvNeed}`;
    // The mask sits left by the missing share: at 0.25 its x is -0.75 of its width, at 1 it is 0.
    this.imgMask.x = (expPercent - 1) * this.imgMask.width;
    this.runs.array = runs;
    this.runs.scrollTo(runs.length - 1);
  }

  private onListRender(cell: ViewOf<typeof SweepRwdRenderUI>, run: pb.challengeAward, index: number): void {
    const exp = expOf([run]);
    const goods = run.awardInfo.filter(({ itemId }) => itemId !== EXPERIENCE);
    cell.txtTimes.text = `第${index + 1}次挑战`;
    cell.txtExp.text = exp > 0 ? `+${exp}` : '0';
    showItems(
      cell.listRwd,
      goods.map(({ itemId, itemCnt }) => ({ id: itemId, cnt: itemCnt })),
    );
  }
}
