/*
 * Lists the stage's star conditions beside the wave number. The list takes its rows from the stage
 * table and each row's star from the stars string, so a change to that string shows only after a
 * refresh.
 */
import { bindList } from '#core/component/bindList';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { STAR_KIND, starConditionsOf } from '#rules/battle';
import type { TargetUI } from '#ui/battle/comp/TargetUI';
import { BattleModel } from '../BattleModel';
import { BattleBaseCompent } from './BattleBaseCompent';

const CONDITIONS: Record<number, string> = {
  [STAR_KIND.CLEARED]: '完成通关',
  [STAR_KIND.WITHIN_ROUNDS]: '在x回合内通关',
  [STAR_KIND.FEWER_FALLEN]: '少于x人退场',
};
const ALL_STARS = '111';

/** The wave, and the stage's conditions with the stars that can still be earned. */
export class BattleTarget extends BattleBaseCompent<ViewOf<typeof TargetUI>> {
  /** One character per row: "1" if its star can still be earned, else "0". */
  private stars = ALL_STARS;
  private readonly list = bindList(this.view.listTarget, {
    render: (cell, { v1: kind, v2: amount }: xls.pair, row) => {
      // The amount takes the place of the x, so 5 gives "在5回合内通关". An unknown kind leaves the text
      // empty.
      cell.txt.text = CONDITIONS[kind]?.replace('x', String(amount)) ?? '';
      cell.clipStar.index = this.stars[row] === '0' ? 1 : 0;
    },
  });

  init(): void {
    // Reset before the list is filled, as render reads it.
    this.stars = ALL_STARS;
    this.list.array = starConditionsOf(xls.get('stageBase').get(BattleModel.instance.stageId)!);
    this.updateWave(1);
  }

  updateWave(wave: number): void {
    this.view.txtWave.text = `${wave}/3`;
  }

  updateStar(bits: number): void {
    // The highest bit comes first and belongs to row 0: 5 becomes "101", and 1 becomes "001".
    this.stars = bits.toString(2).padStart(ALL_STARS.length, '0');
    this.list.refresh();
  }
}
