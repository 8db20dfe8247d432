/*
 * Shows the action points as a number and a row of pips, with the spent ones greyed, and fades the
 * whole view in or out.
 */
import type { ViewOf } from '#core/view/viewOf';
import { Tween } from '#engine/Tween';
import type { MovePointUI } from '#ui/battle/comp/MovePointUI';
import { BattleModel } from '../BattleModel';
import { BattleBaseCompent } from './BattleBaseCompent';

/**
 * The view's children 0 and 1 are not pips.
 */
const FIRST_PIP = 2;
const SPENT_ALPHA = 0.45;

/** The action points of the side whose turn it is. */
export class BattleMovePoint extends BattleBaseCompent<ViewOf<typeof MovePointUI>> {
  init(): void {
    // A fade cut short by a restart would otherwise go on changing alpha.
    Tween.clearAll(this.view);
    this.view.alpha = 1;
    this.changeMovePoint(BattleModel.instance.movePoint);
  }

  changeMovePoint(points: number): void {
    // With 3 points, pips 0 to 2 are lit and those from 3 on are grey.
    for (const [i, pip] of this.view.children.slice(FIRST_PIP).entries()) {
      pip.gray = i >= points;
      pip.alpha = pip.gray ? SPENT_ALPHA : 1;
    }
    this.view.txtNum.text = points;
  }

  playInitAni(): Promise<void> {
    this.view.alpha = 0;
    return this.fadeTo(1);
  }

  playRemoveAni(): Promise<void> {
    return this.fadeTo(0);
  }
}
